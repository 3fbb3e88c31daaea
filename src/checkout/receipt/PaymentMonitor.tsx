import {useEffect, useEffectEvent, useSyncExternalStore} from 'react'
import {useDispatch} from 'react-redux'
import {getUser, useAppSelector} from '@/core'
import {isOffer, openPayments} from '../bill/openPayments'
import type {OpenPayment} from '../bill/openPayments'
import {followPayment} from './followPayment'
import {tellOutcome} from './tellOutcome'

/** Draws nothing. Finds out what became of each payment whose end is unknown, whatever screen is open. */
export function PaymentMonitor() {
  const userId = useAppSelector(state => getUser(state).userId)
  const payments = useSyncExternalStore(openPayments.onChange, openPayments.all, openPayments.all)
  useEffect(() => void openPayments.restore(), [])
  const own = payments.filter(payment => payment.userId === userId)
  // What is being charged tells of its bill's end already.
  const isToldBy = (offer: OpenPayment) => own.some(payment => !isOffer(payment) && payment.billId === offer.billId)
  return own
    .filter(payment => !payment.isOut && !(isOffer(payment) && isToldBy(payment)))
    .map(payment => <Follower key={`${payment.billId} ${payment.stage} ${payment.since}`} payment={payment} />)
}

function Follower({payment}: {payment: OpenPayment}) {
  const dispatch = useDispatch()
  const follow = useEffectEvent(() =>
    followPayment(payment, outcome => {
      // The checkout may have learnt and told it just before.
      if (!openPayments.end(payment)) return
      if (outcome.ending === 'paid') openPayments.endAll(payment.billId)
      if (outcome.ending === 'waits')
        void openPayments.add({...payment, wallets: openPayments.walletsOf(payment.billId), stage: 'offered'})
      tellOutcome(dispatch, payment, outcome)
    }),
  )
  useEffect(() => follow(), [])
  return null
}
