import type {SagaIterator} from 'redux-saga'
import {put, spawn} from 'redux-saga/effects'
import {guard, triggerError, UniversalTracker} from '@/core'
import type {PaidPurchase} from '@/core'
import {refreshBalance} from '../balance/saga'

/** Shared by purchases through a bill and through the App Store. */

export function logPurchase(paid: PaidPurchase, action: string) {
  const {id, userId, paymentMethod, amount, credit, currency} = paid
  const revenue = amount / 100
  UniversalTracker.logPurchase(
    {
      id,
      userId,
      name: 'Purchase',
      category: paymentMethod,
      price: revenue / credit,
      quantity: credit,
      currencyCode: currency,
    },
    {id, revenue, currencyCode: currency},
    'Credit',
    action,
  )
}

/** Runs in the background, so that the calling saga does not wait for it. */
export const showNewBalance = () => spawn(guard(refreshBalance))

export function* showSuccess(): SagaIterator<void> {
  yield put(triggerError({errorHead: 'Success', errorMessage: 'SUCCESS\n購買成功'}))
}
