import {useForm} from 'react-final-form'
import {useSteady} from '@/Component/hooks'
import {excludesCoupons} from '../bill/billRules'
import {trackMethod} from '../bill/tracking'
import type {CheckoutFormValues} from '../bill/useBillState'
import {usePaymentScreen} from '../PaymentScreenContext'

/** Takes another way of paying, with what it means for coupon and price. */
export function useChooseMethod() {
  const {billDetail, params, handleUpdateBill} = usePaymentScreen()
  const form = useForm<CheckoutFormValues>()
  return useSteady((method: string) => {
    const {useSavedCard: before, coupon} = form.getState().values
    if (method === before) return
    const losesCoupon = excludesCoupons(method) && Boolean(coupon)
    form.batch(() => {
      form.change('useSavedCard', method)
      if (losesCoupon) form.change('coupon', undefined)
    })
    trackMethod(billDetail, method, params.serviceType)
    // Only these have a price of their own.
    if (losesCoupon || method === 'TO_STORE') void handleUpdateBill({paymentMethod: method})
    else if (before === 'TO_STORE') void handleUpdateBill({voucherId: coupon})
  })
}
