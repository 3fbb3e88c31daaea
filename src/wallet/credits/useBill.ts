import {useEffect, useRef} from 'react'
import {useTrailing} from '@/Component/layout/useTrailing'
import {
  clearBuyCreditBill,
  createBuyCreditBill,
  navigationService,
  UniversalTracker,
  useAppDispatch,
  useAppSelector,
} from '@/core'
import type {CreditItem} from './requests'
import {selectPayment} from './slice'

/** Of quick presses on several packages the last one is meant. */
const CHANGE_OF_MIND_MS = 500

/** Turns a package into a bill and opens the checkout with it. */
export function useBill() {
  const dispatch = useAppDispatch()
  const {buyCreditBillId: billId, isFetchingButCreditBill: isCreating} = useAppSelector(selectPayment)

  const shownBill = useRef(billId)
  useEffect(() => {
    if (billId && billId !== shownBill.current && navigationService.isShown('BuyCredit')) {
      navigationService.navigate({routeName: 'PaymentScreen', params: {billId}})
    }
    shownBill.current = billId
  }, [billId])
  useEffect(() => () => void dispatch(clearBuyCreditBill()), [dispatch])

  return useTrailing((item: CreditItem, coupon: string) => {
    const {id: itemId, credit, price = 0, currency} = item
    UniversalTracker.mpEventTrack('Credits Purchase Started', {
      credit,
      vertial_name: 'Lead',
      original_amount: price / 100,
      originCurrency: currency,
    })
    if (!isCreating) dispatch(createBuyCreditBill({itemId, coupon}))
  }, CHANGE_OF_MIND_MS)
}
