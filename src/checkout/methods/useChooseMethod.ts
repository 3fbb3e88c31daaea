import {useRef} from 'react'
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
  /** What only a look at another way of paying took out of the form. */
  const takenAway = useRef<string>(undefined)
  return useSteady((method: string) => {
    const {useSavedCard: before, coupon} = form.getState().values
    if (method === before) return
    form.batch(() => {
      form.change('useSavedCard', method)
      if (!excludesCoupons(method)) {
        if (!coupon && takenAway.current) form.change('coupon', takenAway.current)
        takenAway.current = undefined
      } else if (coupon) {
        takenAway.current = coupon
        form.change('coupon', undefined)
      }
    })
    trackMethod(billDetail, method, params.serviceType)
  })
}
