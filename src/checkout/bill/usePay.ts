import {useRef, useState} from 'react'
import {useDispatch} from 'react-redux'
import {useSteady} from '@/Component/hooks'
import {
  BugReporter, formerSessionError, getIsAuthenticated, isOfFormerSession, navigationService, notePerson, sessionToken, useAppSelector,
  validateToken,
} from '@/core'
import type {ErrorRecord, ShownError} from '@/core'
import {cards as cardService} from '@/platform/cards'
import {clock} from '@/platform/clock'
import {storage} from '@/platform/storage'
import {showProjects} from '../leave'
import {isAtBill, tellPaid, tellUnpaid, tellWaits} from '../receipt/tellOutcome'
import type {Bill, PayBillRequest, PaymentResult} from '../requests'
import {endingOf, isWallet, turnOfPayer} from './billRules'
import {cardNotVerified, notCharged, refused} from './failures'
import {nextStep} from './nextStep'
import type {PaymeLinks, Step} from './nextStep'
import {openPayments} from './openPayments'
import {agree, charge, findEarlier, offer} from './till'
import type {Receipt} from './till'
import {trackPayPressed} from './tracking'
import {LAST_METHOD_KEY} from './useBillState'
import type {BillState, CheckoutFormValues} from './useBillState'

const FORM: Step = {at: 'form'}

const SHEET_LEAVES_MS = 650
/** Longer than this nobody is kept from leaving. */
const COVERED_MS = 8000
/** Of a line that is only slow, an answer has come by then. */
const LOOK_MS = 12_000

/** For questions that come before a payment: should nobody answer, nothing has been sent, and the form is there again. */
async function inTime<Answer>(look: Promise<Answer>): Promise<Answer> {
  let stopWaiting = () => {}
  const tooLate = new Promise<never>((_, reject) => {
    stopWaiting = clock.after(LOOK_MS, () => reject(notCharged))
  })
  return Promise.race([look, tooLate]).finally(() => stopWaiting())
}

/** Takes the payment: one press is one charge, however its answer fares. `isShown`: nothing lies above the form. */
export function usePay({billDetail, confirmPrice, failPayment}: Pick<BillState, 'billDetail' | 'confirmPrice' | 'failPayment'>, isShown: () => boolean) {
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
  /** As it was when nothing was under way for it. */
  const free = useRef<Bill>(undefined)
  /** Bills whose payment is not decided yet, as the pro has read. */
  const [knownOpen] = useState(() => new Set<string>())
  const projectId = useRef<string>(undefined)
  const billId = billDetail?.billId ?? ''

  const release = () => {
    isBusy.current = false
    setStep(FORM)
  }

  const succeed = async (result: PaymentResult) => {
    if (result.clientSecret) {
      const refusal = await cardService.confirm(result.clientSecret)
      if (refusal !== undefined) throw refusal ? {errorMessage: refusal} satisfies ErrorRecord : cardNotVerified
    }
    openPayments.endAll(billId)
    if (!isAuthenticated && result.nftoken) {
      await sessionToken.write(result.nftoken).catch(BugReporter.logError)
      dispatch(validateToken(result.nftoken))
    }
    const isHere = isShown() || isAtBill(billId)
    if (!isHere) release()
    tellPaid(dispatch, {type: billDetail?.type, bookDetail: billDetail?.bookDetail, ...result}, isHere)
  }

  const openReceipt = ({billId, payType}: Receipt) => {
    setIsCovered(false)
    if (isOthers.current()) return
    release()
    if (isShown()) navigationService.navigate({routeName: 'PaymentReceiptDashboard', params: {billId, payType, isKnown: true}})
  }

  const goOn = async (payment: Partial<PaymentResult>) => {
    if (isOthers.current()) throw formerSessionError()
    projectId.current = payment.projectId
    switch (endingOf(payment)) {
      case 'paid':
        return succeed(payment as PaymentResult)
      case 'waits':
        if (isShown()) return setStep(turnOfPayer(payment) ?? FORM)
        release()
        return tellWaits(dispatch, billId)
      default:
        throw payment.failReason ? {errorMessage: payment.failReason} satisfies ErrorRecord : refused
    }
  }

  const send = async (request: PayBillRequest) => {
    if (isOthers.current()) throw formerSessionError()
    if (!free.current) return
    let isLate = false
    const showReceipt = () => {
      // Whoever has left the receipt since is not led there again.
      if (!isLate) openReceipt({billId, payType: 'checkout'})
      isLate = true
    }
    const stopWaiting = clock.after(COVERED_MS, showReceipt)
    const payment = await charge(free.current, request).finally(stopWaiting)
    if (payment) await goOn(payment)
    else showReceipt()
  }

  const takeNextStep = async (bill: Bill, values: CheckoutFormValues) => {
    const earlier = await inTime(findEarlier(bill, knownOpen))
    switch (earlier.is) {
      case 'paid':
        return succeed(earlier.payment as PaymentResult)
      case 'running':
        return openReceipt(earlier.receipt)
      case 'other':
        return setStep({at: 'other', receipt: earlier.receipt})
    }
    free.current = earlier.bill
    const isElsewhere = isWallet(values.useSavedCard?.toLowerCase() ?? '')
    if (isElsewhere) await offer(earlier.bill)
    const next = await nextStep(earlier.bill, values, paymeLinks)
    if (next.at === 'charge') return send(next.request)
    // The pro has gone on to something else.
    if (!isShown()) return release()
    if (isWallet(next.at)) await offer(earlier.bill, next.at)
    setStep(next)
  }

  /** Under the cover that lets nothing else be pressed; a failure gives the form back as it was. */
  const guarded = async (work: () => Promise<unknown>) => {
    setIsCovered(true)
    try {
      await work()
    } catch (cause) {
      release()
      if (isOthers.current() || isOfFormerSession(cause)) return
      const {errorHead, errorMessage} = cause as ShownError
      if (isShown()) failPayment(cause)
      else tellUnpaid(dispatch, billId, {errorHead, errorMessage})
    } finally {
      setIsCovered(false)
    }
  }

  const pay = (values: CheckoutFormValues) => guarded(async () => {
    const choice = values.useSavedCard
    if (choice && !['BANK_TRANSFER', 'TO_STORE'].includes(choice)) {
      storage.set(LAST_METHOD_KEY, choice).catch((error: unknown) =>
        BugReporter.logMessage({errorMessage: 'Save last payment method fail', error}))
    }
    const bill = await inTime(confirmPrice())
    if (!bill) return release()
    trackPayPressed(bill)
    return takeNextStep(bill, values)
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
      if (step.at !== 'form') release()
    }),
    handleRecaptchaVerify: useSteady((answer: string) => {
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
      void guarded(() => send(step.request))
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
      setStep(FORM)
      clock.after(SHEET_LEAVES_MS, () => showProjects(projectId.current))
    }),
  }
}
export type Payment = ReturnType<typeof usePay>
