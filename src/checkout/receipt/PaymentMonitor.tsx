import {useEffect, useEffectEvent, useSyncExternalStore} from 'react'
import {useDispatch} from 'react-redux'
import {getUser, useAppSelector} from '@/core'
import {isOffer, openPayments} from '../bill/openPayments'
import type {OpenPayment} from '../bill/openPayments'
import {followPayment} from './followPayment'
import {reportOutcome} from './reportOutcome'

/** Renders nothing. Finds out the outcome of each open payment, whatever screen is in front. */
export function PaymentMonitor() {
  const userId = useAppSelector(state => getUser(state).userId)
  const payments = useSyncExternalStore(openPayments.onChange, openPayments.all, openPayments.all)
  useEffect(() => void openPayments.restore(), [])
  const userPayments = payments.filter(payment => payment.userId === userId)
  // An offer is not followed while its bill has another payment, which finds out anyway whether the bill is paid.
  const hasOtherPayment = (offer: OpenPayment) =>
    userPayments.some(payment => !isOffer(payment) && payment.billId === offer.billId)
  return userPayments
    .filter(payment => !payment.isHandledByCheckout && !(isOffer(payment) && hasOtherPayment(payment)))
    .map(payment => <Follower key={`${payment.billId} ${payment.stage} ${payment.since}`} payment={payment} />)
}

function Follower({payment}: {payment: OpenPayment}) {
  const dispatch = useDispatch()
  const follow = useEffectEvent(() =>
    followPayment(payment, report => {
      // The checkout may have reported the outcome already.
      if (!openPayments.end(payment)) return
      if (report.outcome === 'paid') openPayments.endAll(payment.billId)
      if (report.outcome === 'unfinished')
        void openPayments.add({...payment, wallets: openPayments.walletsOf(payment.billId), stage: 'offered'})
      reportOutcome(dispatch, payment, report)
    }),
  )
  useEffect(() => follow(), [])
  return null
}
