import type {SagaIterator} from 'redux-saga'
import {put, spawn} from 'redux-saga/effects'
import {guard, triggerError, UniversalTracker} from '@/core'
import type {PaidPurchase} from '@/core'
import {refreshBalance} from '../balance/saga'

/** What both roads of buying have in common. */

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

/** Beside the worker, which must not wait for it. */
export const showNewBalance = () => spawn(guard(refreshBalance))

export function* tellSuccess(): SagaIterator<void> {
  yield put(triggerError({errorHead: 'Success', errorMessage: 'SUCCESS\n購買成功'}))
}
