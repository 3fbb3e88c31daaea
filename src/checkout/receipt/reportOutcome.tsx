import {StackActions} from '@react-navigation/native'
import type {Dispatch} from 'redux'
import {
  handleBuyCreditSuccess,
  isSessionOver,
  navigationRef,
  navigationService,
  triggerError,
  UniversalTracker,
} from '@/core'
import type {ShownError} from '@/core'
import {isOnlyAgreed, typeConverter} from '../bill/billRules'
import {cardNotVerified, neverCompleted, notCharged, refused} from '../bill/failures'
import type {BillPayment} from '../bill/fetchOutcome'
import type {OpenPayment} from '../bill/openPayments'
import {getMPEventParams, successTracker} from '../bill/tracking'
import {showPaid} from '../leave'
import {OwnText} from '../ownTexts'
import type {Bill, PaymentResult} from '../requests'
import type {OutcomeReport} from './followPayment'

/** As the `status` parameter, it makes the checkout reopen the bank's page or the bank transfer details. */
export const RESUME_PAYMENT = 'go-on'

/** Whether the bill or its receipt is in front. If not, the open screen stays, and a dialog reports the outcome. */
export function isBillInFront(billId: string) {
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

export function reportPaid(dispatch: Dispatch, payment: BillPayment, isInFront: boolean) {
  successTracker(payment)
  const billType = typeConverter(payment.type)
  if (billType === 'BC') {
    dispatch(handleBuyCreditSuccess(payment as PaymentResult, !isInFront))
  } else if (isInFront) {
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

export function reportUnpaid(dispatch: Dispatch, billId: string, failure: ShownError) {
  const isInFront = isBillInFront(billId)
  if (isInFront) goToBill(billId)
  // The reason alone would not say that a payment has failed.
  dispatch(
    triggerError({
      ...failure,
      errorHead: failure.errorHead ?? refused.errorHead,
      ...(!isInFront && billButton(billId)),
    }),
  )
}

export function reportPendingAction(dispatch: Dispatch, billId: string) {
  if (isBillInFront(billId)) goToBill(billId, RESUME_PAYMENT)
  else
    dispatch(
      triggerError({
        errorHead: '',
        errorMessage: <OwnText id="waitsForPayer" />,
        ...billButton(billId, RESUME_PAYMENT),
      }),
    )
}

function failureOf({payType}: OpenPayment, outcome: 'refused' | 'notCharged', {failReason}: BillPayment): ShownError {
  if (failReason) return {errorMessage: failReason}
  if (['stripe-3ds', 'card-verify'].includes(payType)) return cardNotVerified
  return outcome === 'refused' || payType !== 'checkout' ? refused : notCharged
}

const pageNames = new Map([
  ['payme', 'Payme Payment Success'],
  ['atome', 'Atome Payment Success'],
  ['alipayhk', 'AlipayHK Payment Success'],
  ['xpay', 'XPay Payment Success'],
  ['stripe-3ds', 'Payment Stripe 3D Verify'],
])

function trackReceipt({billId, payType}: OpenPayment, payment: BillPayment) {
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

/** Reports the outcome of a payment to the pro, whatever screen is in front. */
export function reportOutcome(dispatch: Dispatch, open: OpenPayment, report: OutcomeReport) {
  const {billId} = open
  const isInFront = isBillInFront(billId)
  switch (report.outcome) {
    case 'paid':
      trackReceipt(open, report.payment)
      return reportPaid(dispatch, {billId, ...report.payment}, isInFront)
    case 'refused':
    case 'notCharged':
      return reportUnpaid(dispatch, billId, failureOf(open, report.outcome, report.payment))
    case 'unfinished':
      return open.pendingAction ? reportPendingAction(dispatch, billId) : reportUnpaid(dispatch, billId, neverCompleted)
    case 'unknown': {
      const {errorCode, errorMessage} = report.error
      if (isInFront) navigationService.closeIfShown('PaymentReceiptDashboard')
      // The pro may be signing in already, and would only be interrupted.
      else if (isSessionOver(report.error)) return
      dispatch(triggerError({errorCode, errorMessage}))
    }
  }
}
