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
import type {PaidBill} from '../bill/fetchOutcome'
import type {Outcome} from './followPayment'

/** As the `status` parameter, it makes the checkout reopen the bank's page or the bank transfer details. */
export const RESUME_PAYMENT = 'go-on'

/**
 * Whether the bill or its receipt is in front. If not, the open screen stays, and a dialog reports the outcome with a
 * button to the bill.
 */
export function isAtBill(billId: string) {
  const shown = navigationRef.isReady() ? navigationRef.getCurrentRoute() : undefined
  const params = shown?.params as {billId?: string} | undefined
  return ['PaymentScreen', 'PaymentReceiptDashboard'].includes(shown?.name ?? '') && params?.billId === billId
}

/** Returns to the bill and removes the receipt screen, so that going back does not lead to it again. */
const goToBill = (billId: string, status?: string) =>
  navigationService.dispatch(StackActions.popTo('PaymentScreen', {billId, status, isNavgoBack: true}, {merge: true}))

const billButton = (billId: string, status?: string): Pick<ShownError, 'secondaryAction'> => ({
  secondaryAction: {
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
    dispatch(triggerError({errorHead: '', errorMessage: text, ...billButton(payment.billId ?? '')}))
  }
}

export function tellUnpaid(dispatch: Dispatch, billId: string, failure: ShownError) {
  const isHere = isAtBill(billId)
  if (isHere) goToBill(billId)
  // The reason alone would not say that a payment has failed.
  dispatch(
    triggerError({...failure, errorHead: failure.errorHead ?? refused.errorHead, ...(!isHere && billButton(billId))}),
  )
}

export function tellPendingAction(dispatch: Dispatch, billId: string) {
  if (isAtBill(billId)) goToBill(billId, RESUME_PAYMENT)
  else
    dispatch(
      triggerError({
        errorHead: '',
        errorMessage: <OwnText id="waitsForPayer" />,
        ...billButton(billId, RESUME_PAYMENT),
      }),
    )
}

function failureOf({payType}: OpenPayment, ending: 'refused' | 'notCharged', {failReason}: PaidBill): ShownError {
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

/** Tells the pro the outcome of a payment, whatever screen is in front. */
export function tellOutcome(dispatch: Dispatch, open: OpenPayment, outcome: Outcome) {
  const {billId} = open
  const isHere = isAtBill(billId)
  switch (outcome.ending) {
    case 'paid':
      trackReceipt(open, outcome.payment)
      return tellPaid(dispatch, {billId, ...outcome.payment}, isHere)
    case 'refused':
    case 'notCharged':
      return tellUnpaid(dispatch, billId, failureOf(open, outcome.ending, outcome.payment))
    case 'unfinished':
      return open.pendingAction ? tellPendingAction(dispatch, billId) : tellUnpaid(dispatch, billId, neverCompleted)
    case 'unknown':
      if (isHere) navigationService.closeIfShown('PaymentReceiptDashboard')
      dispatch(triggerError({errorMessage: outcome.error.errorMessage}))
  }
}
