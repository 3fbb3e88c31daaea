import {useRef, useState} from 'react'
import {useDispatch} from 'react-redux'
import type {Dispatch} from 'redux'
import {useStableCallback} from '@/Component/hooks'
import {
  BugReporter,
  previousSessionError,
  getIsAuthenticated,
  isFromPreviousSession,
  navigationService,
  watchUserChange,
  sessionToken,
  useAppSelector,
  validateToken,
} from '@/core'
import type {ErrorRecord, ShownError} from '@/core'
import {cards as cardService} from '@/platform/cards'
import {clock} from '@/platform/clock'
import {storage} from '@/platform/storage'
import {showProjects} from '../leave'
import {isBillInFront, reportPaid, reportPendingAction, reportUnpaid} from '../receipt/reportOutcome'
import type {PaymentResult} from '../requests'
import {cardNotVerified, earlierUnknown, notCharged} from './failures'
import {nextStep, sendCharge} from './nextStep'
import type {Next, PaymeLinks, Step} from './nextStep'
import {openPayments} from './openPayments'
import type {Receipt} from './openPayments'
import {markConfirmed, noteFailedConfirmation, notePageClosed} from './charge'
import {trackPayPressed} from './tracking'
import {LAST_METHOD_KEY} from './useBillState'
import type {BillState, CheckoutFormValues} from './useBillState'
import {withTimeout} from './withTimeout'

const FORM: Step = {at: 'form'}

/** The bank transfer sheet closes before the next screen opens. */
const SHEET_CLOSE_MS = 650
/** A charge blocks the screen for this long at most; then the receipt screen takes over. */
const MAX_OVERLAY_MS = 8000

/** Confirms the payment on the phone if required, and signs in a payer who was not signed in. */
async function complete({clientSecret, nftoken}: Partial<PaymentResult>, isAuthenticated: boolean, dispatch: Dispatch) {
  if (clientSecret) {
    const refusal = await cardService.confirm(clientSecret)
    if (refusal !== undefined) throw refusal ? ({errorMessage: refusal} satisfies ErrorRecord) : cardNotVerified
  }
  if (!isAuthenticated && nftoken) {
    await sessionToken.write(nftoken).catch(BugReporter.logError)
    dispatch(validateToken(nftoken))
  }
}

/** Pays the bill, once per press at most, even if a reply is lost. `isShown`: whether the checkout is in front. */
export function usePay(
  {billDetail, confirmPrice, failPayment}: Pick<BillState, 'billDetail' | 'confirmPrice' | 'failPayment'>,
  isShown: () => boolean,
) {
  const dispatch = useDispatch()
  const isAuthenticated = useAppSelector(getIsAuthenticated)
  const [step, setStep] = useState<Step>(FORM)
  /** Further presses are ignored while a payment is in progress, and after a success, as the checkout closes. */
  const isBusy = useRef(false)
  const [isOverlayShown, setIsOverlayShown] = useState(false)
  /** Returns whether another user has signed in since the press. They must not see anything of this payment. */
  const hasUserChanged = useRef(watchUserChange())
  const submittedValues = useRef<CheckoutFormValues>({})
  const [paymeLinks] = useState<PaymeLinks>(() => new Map())
  /** Bills whose open payment the pro has been warned about. */
  const [warnedBills] = useState(() => new Set<string>())
  const billId = billDetail?.billId ?? ''

  const unlockForm = () => {
    isBusy.current = false
    setStep(FORM)
  }

  const succeed = async (payment: Partial<PaymentResult>) => {
    try {
      await complete(payment, isAuthenticated, dispatch)
    } catch (error) {
      noteFailedConfirmation(billId)
      throw error
    }
    openPayments.endAll(billId)
    const isInFront = isShown() || isBillInFront(billId)
    if (!isInFront) unlockForm()
    reportPaid(dispatch, {type: billDetail?.type, bookDetail: billDetail?.bookDetail, ...payment}, isInFront)
  }

  const openReceipt = ({billId, payType}: Receipt) => {
    setIsOverlayShown(false)
    if (hasUserChanged.current()) return
    unlockForm()
    if (isShown())
      navigationService.navigate({
        routeName: 'PaymentReceiptDashboard',
        params: {billId, payType, isAlreadyNoted: true},
      })
  }

  const proceed = async (next: Next): Promise<void> => {
    if (hasUserChanged.current()) throw previousSessionError()
    switch (next.at) {
      case 'charge': {
        let isLate = false
        const stopWaiting = clock.after(MAX_OVERLAY_MS, () => {
          isLate = true
          openReceipt({billId, payType: 'checkout'})
        })
        const result = await sendCharge(next).finally(stopWaiting)
        // The receipt screen was opened already, and the pro may have left it since.
        return isLate && result.at === 'receipt' ? undefined : proceed(result)
      }
      case 'paid':
        return succeed(next.payment)
      case 'receipt':
        return openReceipt(next.receipt)
    }
    if (isShown()) return setStep(next)
    // The pro has moved on to another screen.
    unlockForm()
    if (next.at === 'bank' || next.at === 'bankTransfer') reportPendingAction(dispatch, billId)
  }

  /** Runs `work` under the loading overlay. After a failure, reports it and makes the form usable again. */
  const guarded = async (work: () => Promise<unknown>) => {
    setIsOverlayShown(true)
    try {
      await work()
    } catch (cause) {
      unlockForm()
      if (hasUserChanged.current() || isFromPreviousSession(cause)) return
      const mayBePaid = cause === notCharged && billDetail && openPayments.offersFor(billDetail).length > 0
      const failure = mayBePaid ? earlierUnknown : cause
      const {errorHead, errorMessage} = failure as ShownError
      if (isShown()) failPayment(failure)
      else reportUnpaid(dispatch, billId, {errorHead, errorMessage})
    } finally {
      setIsOverlayShown(false)
    }
  }

  const pay = (values: CheckoutFormValues) =>
    guarded(async () => {
      const choice = values.useSavedCard
      if (choice && !['BANK_TRANSFER', 'TO_STORE'].includes(choice)) {
        storage
          .set(LAST_METHOD_KEY, choice)
          .catch((error: unknown) => BugReporter.logMessage({errorMessage: 'Save last payment method fail', error}))
      }
      const bill = await withTimeout(confirmPrice())
      if (!bill) return unlockForm()
      trackPayPressed(bill)
      await proceed(await nextStep(bill, values, paymeLinks, warnedBills))
    })

  const submit = useStableCallback((values: CheckoutFormValues) => {
    if (isBusy.current) return
    isBusy.current = true
    hasUserChanged.current = watchUserChange()
    submittedValues.current = values
    if (values.useSavedCard === 'TO_STORE' && Number(billDetail?.price) > 0) setStep({at: 'captcha'})
    else void pay(values)
  })

  return {
    step,
    /** Whether the loading overlay blocks the form. */
    isOverlayShown,
    submit,
    /** Closes the sheet, dialog or page over the form. */
    close: useStableCallback(() => {
      if (step.at === 'bank') notePageClosed(billId)
      if (step.at !== 'form') unlockForm()
    }),
    handleRecaptchaVerify: useStableCallback((answer: string) => {
      // The captcha can still be pressed while it is closing.
      if (step.at !== 'captcha') return
      if (answer === 'cancel' || answer === 'error') {
        unlockForm()
        if (answer === 'error') failPayment({})
      } else if (answer && answer !== 'expired') {
        setStep(FORM)
        void pay(submittedValues.current)
      }
    }),
    payAtStore: useStableCallback(() => {
      if (step.at !== 'toStore') return
      setStep(FORM)
      void guarded(() => proceed(step.charge))
    }),
    /** Continues after the warning about another open payment. */
    payAnyway: useStableCallback(() => {
      if (step.at !== 'otherPayment') return
      warnedBills.add(step.receipt.billId)
      setStep(FORM)
      void pay(submittedValues.current)
    }),
    openReceipt: useStableCallback(openReceipt),
    /** Called when a wallet reports the payment, or when the pro has completed the page of the card's bank. */
    confirm: useStableCallback(
      (payType: string) => void markConfirmed(billId, payType).then(() => openReceipt({billId, payType})),
    ),
    /** Reopens what an earlier payment waits for: the bank's page, or the bank transfer details. */
    resume: useStableCallback((ofBill: string) => {
      const pendingAction = openPayments.offerOf(ofBill)?.pendingAction
      if (!pendingAction || isBusy.current) return
      isBusy.current = true
      hasUserChanged.current = watchUserChange()
      setStep(pendingAction)
    }),
    leaveAfterTransfer: useStableCallback(() => {
      if (step.at !== 'bankTransfer') return
      setStep(FORM)
      clock.after(SHEET_CLOSE_MS, () => showProjects(step.projectId))
    }),
  }
}
export type PaymentFlow = ReturnType<typeof usePay>
