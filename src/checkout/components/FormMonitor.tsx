import {useEffect} from 'react'
import {useForm} from 'react-final-form'
import {useFormValue} from '@/Component/fields/formFields'
import type {BillState, CheckoutFormValues} from '../bill/useBillState'

/** Renders nothing. Re-fetches the price when the choices change, and removes a refused coupon from the form. */
export function FormMonitor({updatePrice, refusedCoupon}: Pick<BillState, 'updatePrice' | 'refusedCoupon'>) {
  const form = useForm<CheckoutFormValues>()
  const coupon = useFormValue('coupon')
  const useSavedCard = useFormValue('useSavedCard')
  useEffect(() => updatePrice({coupon, useSavedCard}), [coupon, useSavedCard, updatePrice])
  useEffect(() => {
    if (refusedCoupon && form.getState().values.coupon === refusedCoupon.id) form.change('coupon', undefined)
  }, [form, refusedCoupon])
  return null
}
