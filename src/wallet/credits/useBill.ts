import {useEffect, useRef} from 'react'
import {useDebouncedCallback} from '@/Component/layout/useDebouncedCallback'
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

/** After quick presses on several packages, only the last one counts. */
const DEBOUNCE_MS = 500

/** Creates a bill for a package and opens the checkout with it. */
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

  return useDebouncedCallback((item: CreditItem, coupon: string) => {
    const {id: itemId, credit, price = 0, currency} = item
    UniversalTracker.mpEventTrack('Credits Purchase Started', {
      credit,
      vertial_name: 'Lead',
      original_amount: price / 100,
      originCurrency: currency,
    })
    if (!isCreating) dispatch(createBuyCreditBill({itemId, coupon}))
  }, DEBOUNCE_MS)
}
