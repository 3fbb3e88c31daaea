import {useEffect} from 'react'
import {useForm} from 'react-final-form'
import {isEmpty} from '../formValues'
import type {ProfileFormValues} from '../formValues'

/**
 * Shows why the submit button is disabled. Normally a field shows its error only after it has lost the focus. With this
 * hook, a missing field also shows it once a later field is filled in, or when it is the only one left.
 * @param order The fields from top to bottom. Pass the same array at each render.
 */
export function useMissingFieldErrors(order: readonly (keyof ProfileFormValues)[] = NONE): void {
  const form = useForm<ProfileFormValues>()
  useEffect(() => {
    for (const name of form.getRegisteredFields()) {
      const {error, value} = form.getFieldState(name as keyof ProfileFormValues) ?? {}
      // A draft may have been saved with invalid values.
      if (error && !isEmpty(value)) form.blur(name as keyof ProfileFormValues)
    }
    return form.subscribe(
      ({values, errors = {}, touched = {}}) => {
        const missing = order.filter(name => errors[name])
        const last = order.findLastIndex(name => !isEmpty(values[name]))
        for (const name of missing) {
          const isPassedOver = isEmpty(values[name]) && (order.indexOf(name) < last || missing.length === 1)
          if (isPassedOver && !touched[name]) form.blur(name)
        }
      },
      {values: true, errors: true, touched: true},
    )
  }, [form, order])
}
const NONE: readonly [] = []
