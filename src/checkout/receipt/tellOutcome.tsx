import {StackActions} from '@react-navigation/native'
import type {Dispatch} from 'redux'
import {handleBuyCreditSuccess, navigationRef, navigationService, triggerError, UniversalTracker} from '@/core'
import type {ShownError} from '@/core'
import {isOnlyAgreed, typeConverter} from '../bill/billRules'
import {cardNotVerified, neverCompleted, notCharged, refused} from '../bill/failures'
import type {OpenPayment} from '../bill/openPayments'
import {getMPEventParams, successTracker} from '../bill/tracking'
import {showPaid} from '../leave'
import {OwnText} from '../ownTexts'
import type {Bill, PaymentResult} from '../requests'
import type {PaidBill} from '../bill/lookAt'
import type {Outcome} from './followPayment'

/** As `status` of the checkout: it goes on with what the payment waits for. */
export const GO_ON = 'go-on'

/** What the pro does elsewhere, and has typed there, comes first: whatever is told then only offers the way to the bill. */
export function isAtBill(billId: string) {
  const shown = navigationRef.isReady() ? navigationRef.getCurrentRoute() : undefined
  const params = shown?.params as {billId?: string} | undefined
  return ['PaymentScreen', 'PaymentReceiptDashboard'].includes(shown?.name ?? '') && params?.billId === billId
}

/** Takes a receipt's place: it has no more to ask, and whoever leaves the bill must not come back to it. */
const goToBill = (billId: string, status?: string) =>
  navigationService.dispatch(StackActions.popTo('PaymentScreen', {billId, status, isNavgoBack: true}, {merge: true}))

const wayToBill = (billId: string, status?: string): Pick<ShownError, 'wayOn'> => ({
  wayOn: {
    label: <OwnText id="toBill" />,
    onPress: () => navigationService.navigate({routeName: 'PaymentScreen', params: {billId, status}}),
  },
})

export function tellPaid(dispatch: Dispatch, payment: PaidBill, isHere: boolean) {
  successTracker(payment)
  const billType = typeConverter(payment.type)
  if (billType === 'BC') {
    dispatch(handleBuyCreditSuccess(payment as PaymentResult, !isHere))
  } else if (isHere) {
    const notice = showPaid({
      payInfo: payment,
      billType,
      ...(billType === 'DP' && payment.bookDetail && {dealType: 'booking'}),
    })
    if (notice) dispatch(notice)
  } else {
    const text = <OwnText id={isOnlyAgreed(payment.status) ? 'agreedBill' : 'paid'} />
    dispatch(triggerError({errorHead: '', errorMessage: text, ...wayToBill(payment.billId ?? '')}))
  }
}

export function tellUnpaid(dispatch: Dispatch, billId: string, failure: ShownError) {
  const isHere = isAtBill(billId)
  if (isHere) goToBill(billId)
  // Away from the bill a reason alone does not say what has failed.
  dispatch(
    triggerError({...failure, errorHead: failure.errorHead ?? refused.errorHead, ...(!isHere && wayToBill(billId))}),
  )
}

export function tellWaits(dispatch: Dispatch, billId: string) {
  if (isAtBill(billId)) goToBill(billId, GO_ON)
  else
    dispatch(triggerError({errorHead: '', errorMessage: <OwnText id="waitsForPayer" />, ...wayToBill(billId, GO_ON)}))
}

function failureOf({payType}: OpenPayment, ending: 'refused' | 'unmade', {failReason}: PaidBill): ShownError {
  if (failReason) return {errorMessage: failReason}
  if (['stripe-3ds', 'card-verify'].includes(payType)) return cardNotVerified
  return ending === 'refused' || payType !== 'checkout' ? refused : notCharged
}

const pageNames = new Map([
  ['payme', 'Payme Payment Success'],
  ['atome', 'Atome Payment Success'],
  ['alipayhk', 'AlipayHK Payment Success'],
  ['xpay', 'XPay Payment Success'],
  ['stripe-3ds', 'Payment Stripe 3D Verify'],
])

function trackReceipt({billId, payType}: OpenPayment, payment: PaidBill) {
  const pageName = pageNames.get(payType) ?? 'Generic Payment Success'
  UniversalTracker.mpTrackPageView(
    {
      ...getMPEventParams(payment as Bill).paymentPageViewParams,
      bill_id: billId,
      payment_type: payType,
      page_name: pageName,
    },
    pageName,
  )
}

/** Says what came of a payment, wherever the pro is by now. */
export function tellOutcome(dispatch: Dispatch, open: OpenPayment, outcome: Outcome) {
  const {billId} = open
  const isHere = isAtBill(billId)
  switch (outcome.ending) {
    case 'paid':
      trackReceipt(open, outcome.payment)
      return tellPaid(dispatch, {billId, ...outcome.payment}, isHere)
    case 'refused':
    case 'unmade':
      return tellUnpaid(dispatch, billId, failureOf(open, outcome.ending, outcome.payment))
    case 'waits':
      return open.turn ? tellWaits(dispatch, billId) : tellUnpaid(dispatch, billId, neverCompleted)
    case 'unknown':
      if (isHere) navigationService.leave('PaymentReceiptDashboard')
      dispatch(triggerError({errorMessage: outcome.error.errorMessage}))
  }
}
