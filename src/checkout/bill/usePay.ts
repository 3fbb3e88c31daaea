import {useRef, useState} from 'react'
import {useDispatch} from 'react-redux'
import type {Dispatch} from 'redux'
import {useSteady} from '@/Component/hooks'
import {
  BugReporter,
  formerSessionError,
  getIsAuthenticated,
  isOfFormerSession,
  navigationService,
  notePerson,
  sessionToken,
  useAppSelector,
  validateToken,
} from '@/core'
import type {ErrorRecord, ShownError} from '@/core'
import {cards as cardService} from '@/platform/cards'
import {clock} from '@/platform/clock'
import {storage} from '@/platform/storage'
import {showProjects} from '../leave'
import {isAtBill, tellPaid, tellUnpaid, tellWaits} from '../receipt/tellOutcome'
import type {PaymentResult} from '../requests'
import {cardNotVerified, earlierUnknown, notCharged} from './failures'
import {afterCharge, nextStep} from './nextStep'
import type {Next, PaymeLinks, Step} from './nextStep'
import {openPayments} from './openPayments'
import {agree, closePage, inTime} from './till'
import type {Receipt} from './till'
import {trackPayPressed} from './tracking'
import {LAST_METHOD_KEY} from './useBillState'
import type {BillState, CheckoutFormValues} from './useBillState'

const FORM: Step = {at: 'form'}

const SHEET_LEAVES_MS = 650
/** Longer than this nobody is kept from leaving. */
const COVERED_MS = 8000

/** The phone itself may still have to confirm it, and whoever paid without an account gets one. */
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

/** Takes the payment: one press is one charge, however its answer fares. `isShown`: nothing lies above the form. */
export function usePay(
  {billDetail, confirmPrice, failPayment}: Pick<BillState, 'billDetail' | 'confirmPrice' | 'failPayment'>,
  isShown: () => boolean,
) {
  const dispatch = useDispatch()
  const isAuthenticated = useAppSelector(getIsAuthenticated)
  const [step, setStep] = useState<Step>(FORM)
  /** From the press until it is known that nothing was paid. A paid bill never frees it. */
  const isBusy = useRef(false)
  const [isCovered, setIsCovered] = useState(false)
  /** Somebody else has signed in since the press: this payment is none of theirs. */
  const isOthers = useRef(notePerson())
  const held = useRef<CheckoutFormValues>({})
  const [paymeLinks] = useState<PaymeLinks>(() => new Map())
  /** Bills whose payment is not decided yet, as the pro has read. */
  const [knownOpen] = useState(() => new Set<string>())
  const billId = billDetail?.billId ?? ''

  const release = () => {
    isBusy.current = false
    setStep(FORM)
  }

  const succeed = async (payment: Partial<PaymentResult>) => {
    await complete(payment, isAuthenticated, dispatch)
    openPayments.endAll(billId)
    const isHere = isShown() || isAtBill(billId)
    if (!isHere) release()
    tellPaid(dispatch, {type: billDetail?.type, bookDetail: billDetail?.bookDetail, ...payment}, isHere)
  }

  const openReceipt = ({billId, payType}: Receipt) => {
    setIsCovered(false)
    if (isOthers.current()) return
    release()
    if (isShown())
      navigationService.navigate({routeName: 'PaymentReceiptDashboard', params: {billId, payType, isKnown: true}})
  }

  const take = async (next: Next): Promise<void> => {
    if (isOthers.current()) throw formerSessionError()
    switch (next.at) {
      case 'charge': {
        let isLate = false
        const stopWaiting = clock.after(COVERED_MS, () => {
          isLate = true
          openReceipt({billId, payType: 'checkout'})
        })
        const then = await afterCharge(next).finally(stopWaiting)
        // Whoever has left the receipt since is not led there again.
        return isLate && then.at === 'receipt' ? undefined : take(then)
      }
      case 'paid':
        return succeed(next.payment)
      case 'receipt':
        return openReceipt(next.receipt)
    }
    if (isShown()) return setStep(next)
    // The pro has gone on to something else.
    release()
    if (next.at === 'bank' || next.at === 'bankTransfer') tellWaits(dispatch, billId)
  }

  /** Under the cover that lets nothing else be pressed; a failure gives the form back as it was. */
  const guarded = async (work: () => Promise<unknown>) => {
    setIsCovered(true)
    try {
      await work()
    } catch (cause) {
      release()
      if (isOthers.current() || isOfFormerSession(cause)) return
      const mayBePaid = cause === notCharged && billDetail && openPayments.offersFor(billDetail).length > 0
      const failure = mayBePaid ? earlierUnknown : cause
      const {errorHead, errorMessage} = failure as ShownError
      if (isShown()) failPayment(failure)
      else tellUnpaid(dispatch, billId, {errorHead, errorMessage})
    } finally {
      setIsCovered(false)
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
      const bill = await inTime(confirmPrice())
      if (!bill) return release()
      trackPayPressed(bill)
      await take(await nextStep(bill, values, paymeLinks, knownOpen))
    })

  const submit = useSteady((values: CheckoutFormValues) => {
    if (isBusy.current) return
    isBusy.current = true
    isOthers.current = notePerson()
    held.current = values
    if (values.useSavedCard === 'TO_STORE' && Number(billDetail?.price) > 0) setStep({at: 'captcha'})
    else void pay(values)
  })

  return {
    step,
    /** Nothing else of the form may be pressed. */
    isCovered,
    submit,
    /** The pro closed what lay over the form. */
    close: useSteady(() => {
      if (step.at === 'bank') closePage(billId)
      if (step.at !== 'form') release()
    }),
    handleRecaptchaVerify: useSteady((answer: string) => {
      // Its page still takes presses while it leaves.
      if (step.at !== 'captcha') return
      if (answer === 'cancel' || answer === 'error') {
        release()
        if (answer === 'error') failPayment({})
      } else if (answer && answer !== 'expired') {
        setStep(FORM)
        void pay(held.current)
      }
    }),
    payAtStore: useSteady(() => {
      if (step.at !== 'toStore') return
      setStep(FORM)
      void guarded(() => take(step.charge))
    }),
    /** For whoever has read that another payment is not decided yet. */
    payAllTheSame: useSteady(() => {
      if (step.at !== 'other') return
      knownOpen.add(step.receipt.billId)
      setStep(FORM)
      void pay(held.current)
    }),
    openReceipt: useSteady(openReceipt),
    /** The pro has paid, as a wallet or the card's bank says. */
    confirm: useSteady((payType: string) => void agree(billId, payType).then(() => openReceipt({billId, payType}))),
    /** Shows what an earlier payment waits for: the bank's page, or where to send the money. */
    resume: useSteady((ofBill: string) => {
      const turn = openPayments.offerOf(ofBill)?.turn
      if (!turn || isBusy.current) return
      isBusy.current = true
      isOthers.current = notePerson()
      setStep(turn)
    }),
    leaveAfterTransfer: useSteady(() => {
      if (step.at !== 'bankTransfer') return
      setStep(FORM)
      clock.after(SHEET_LEAVES_MS, () => showProjects(step.projectId))
    }),
  }
}
export type Payment = ReturnType<typeof usePay>
