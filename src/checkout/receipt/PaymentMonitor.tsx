import {useEffect, useEffectEvent, useSyncExternalStore} from 'react'
import {useDispatch} from 'react-redux'
import {getUser, useAppSelector} from '@/core'
import {isOffer, openPayments} from '../bill/openPayments'
import type {OpenPayment} from '../bill/openPayments'
import {followPayment} from './followPayment'
import {tellOutcome} from './tellOutcome'

/** Renders nothing. Finds out the outcome of each open payment, whatever screen is in front. */
export function PaymentMonitor() {
  const userId = useAppSelector(state => getUser(state).userId)
  const payments = useSyncExternalStore(openPayments.onChange, openPayments.all, openPayments.all)
  useEffect(() => void openPayments.restore(), [])
  const own = payments.filter(payment => payment.userId === userId)
  // An offer is not followed while its bill has another payment, which finds out anyway whether the bill is paid.
  const hasOtherPayment = (offer: OpenPayment) =>
    own.some(payment => !isOffer(payment) && payment.billId === offer.billId)
  return own
    .filter(payment => !payment.isHandledByCheckout && !(isOffer(payment) && hasOtherPayment(payment)))
    .map(payment => <Follower key={`${payment.billId} ${payment.stage} ${payment.since}`} payment={payment} />)
}

function Follower({payment}: {payment: OpenPayment}) {
  const dispatch = useDispatch()
  const follow = useEffectEvent(() =>
    followPayment(payment, outcome => {
      // The checkout may have reported the outcome already.
      if (!openPayments.end(payment)) return
      if (outcome.ending === 'paid') openPayments.endAll(payment.billId)
      if (outcome.ending === 'unfinished')
        void openPayments.add({...payment, wallets: openPayments.walletsOf(payment.billId), stage: 'offered'})
      tellOutcome(dispatch, payment, outcome)
    }),
  )
  useEffect(() => follow(), [])
  return null
}
