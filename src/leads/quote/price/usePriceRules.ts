import {useEffect} from 'react'
import {useForm} from 'react-final-form'
import {useFormValue} from '@/Component/fields/formFields'
import {amountOf} from './amount'

/** The fields that don't belong to the chosen price type and unit. The unit itself always stays. */
function unusedPriceFields(priceType: string | undefined, priceUnit: string | undefined): string[] {
  return [
    ...(priceUnit === 'OTHER' ? [] : ['priceInfo']),
    ...(priceType === 'RANGE' || priceType === 'NMI' ? ['price'] : []),
    ...(priceType === 'RANGE' ? [] : ['minPrice', 'maxPrice']),
  ]
}

export const PRICE_FIELDS = ['price', 'minPrice', 'maxPrice', 'priceUnit', 'priceInfo'] as const

/** Clears price fields that no longer fit the others, and returns the chosen type and unit. */
export function usePriceRules() {
  const form = useForm()
  const priceType = useFormValue('priceType')
  const priceUnit = useFormValue('priceUnit')
  const minPrice = useFormValue('minPrice')

  useEffect(() => {
    const {values} = form.getState()
    form.batch(() => {
      for (const name of unusedPriceFields(values.priceType, values.priceUnit)) {
        if (values[name]) form.change(name, undefined)
      }
    })
  }, [form, priceType, priceUnit])

  useEffect(() => {
    const [min, max] = [amountOf(minPrice), amountOf(form.getState().values.maxPrice)]
    if (min !== undefined && max !== undefined && min >= max) form.change('maxPrice', undefined)
  }, [form, minPrice])

  return {priceType, priceUnit}
}
