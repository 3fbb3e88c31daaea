import {useEffect, useEffectEvent, useSyncExternalStore} from 'react'
import {useDispatch} from 'react-redux'
import {getUser, useAppSelector} from '@/core'
import {openPayments} from '../bill/openPayments'
import type {OpenPayment} from '../bill/openPayments'
import {followPayment} from './followPayment'
import {tellOutcome} from './tellOutcome'

/** Draws nothing. Finds out what became of each payment whose end is unknown, whatever screen is open. */
export function PaymentMonitor() {
  const userId = useAppSelector(state => getUser(state).userId)
  const payments = useSyncExternalStore(openPayments.onChange, openPayments.all, openPayments.all)
  useEffect(() => void openPayments.restore(), [])
  return payments
    .filter(payment => !payment.isOut && payment.userId === userId)
    .map(payment => <Follower key={`${payment.billId} ${payment.since}`} payment={payment} />)
}

function Follower({payment}: {payment: OpenPayment}) {
  const dispatch = useDispatch()
  const follow = useEffectEvent(() => followPayment(
    payment,
    outcome => {
      tellOutcome(dispatch, payment, outcome)
      openPayments.end(payment)
    },
    delay => openPayments.update(payment, {delay}),
  ))
  useEffect(() => follow(), [])
  return null
}
