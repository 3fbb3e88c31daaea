import {useForm} from 'react-final-form'
import {useSteady} from '@/Component/hooks'
import {excludesCoupons} from '../bill/billRules'
import {trackMethod} from '../bill/tracking'
import type {CheckoutFormValues} from '../bill/useBillState'
import {usePaymentScreen} from '../PaymentScreenContext'

/** Takes another way of paying, with what it means for the coupon. */
export function useChooseMethod() {
  const {billDetail, params} = usePaymentScreen()
  const form = useForm<CheckoutFormValues>()
  return useSteady((method: string) => {
    const {useSavedCard: before} = form.getState().values
    if (method === before) return
    form.batch(() => {
      form.change('useSavedCard', method)
      if (excludesCoupons(method)) form.change('coupon', undefined)
    })
    trackMethod(billDetail, method, params.serviceType)
  })
}
