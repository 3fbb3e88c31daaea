import {useRef, useState} from 'react'
import {useDispatch} from 'react-redux'
import {APP_DISPLAY_NAME} from '@/buildSettings'
import {useSteady} from '@/Component/hooks'
import {
  BugReporter, formerSessionError, getIsAuthenticated, isOfFormerSession, navigationService, notePerson, sessionToken, useAppSelector,
  validateToken,
} from '@/core'
import type {ErrorRecord, ShownError} from '@/core'
import {cards as cardService} from '@/platform/cards'
import {clock} from '@/platform/clock'
import {device} from '@/platform/device'
import {storage} from '@/platform/storage'
import {showProjects} from '../leave'
import {isAtBill, tellPaid, tellUnpaid, tellWaits} from '../receipt/tellOutcome'
import {createPaymeBill, fetchAlipayhkOrderString, fetchXPayPayLink, getBill} from '../requests'
import type {Bill, PayBillRequest, PaymentResult} from '../requests'
import {isPaid, isWallet, paymentOf, turnOfPayer} from './billRules'
import {cardNotVerified, noPayLink, notCharged, refused} from './failures'
import {openPayments} from './openPayments'
import {openTill} from './till'
import {trackPayPressed} from './tracking'
import {LAST_METHOD_KEY} from './useBillState'
import type {BillState, CheckoutFormValues} from './useBillState'

/** What lies over the form until the payment is decided. */
export type Step =
  | {at: 'form'}
  | {at: 'captcha'}
  | {at: 'toStore'; request: PayBillRequest}
  | {at: 'payme' | 'xpay'; link: string}
  | {at: 'alipayhk'; orderString: string}
  | {at: 'bankTransfer'; amount?: number}
  /** The page of the card's bank. */
  | {at: 'bank'; url: string}

const FORM: Step = {at: 'form'}

/** The phone's own sheet leaves first. */
const WALLET_LEAVES_MS = 2000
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

function payByWallet({details, price, currency = 'HKD'}: Bill) {
  const lines = (details ?? []).map(({itemName = '', amount}) => ({label: itemName, amount: String(amount / 100)}))
  const total = {label: APP_DISPLAY_NAME.split(' ')[0]!, amount: String(price / 100)}
  return cardService.payByWallet({lines: [...lines, total], currency})
    .catch((error: unknown) => ({error: error instanceof Error ? error.message : String(error)}))
}

/** Takes the payment: one press is one charge, however its answer fares. `isShown`: nothing lies above the form. */
export function usePay({billDetail, confirmPrice, failPayment}: Pick<BillState, 'billDetail' | 'confirmPrice' | 'failPayment'>, isShown: () => boolean) {
  const dispatch = useDispatch()
  const isAuthenticated = useAppSelector(getIsAuthenticated)
  const [step, setStep] = useState<Step>(FORM)
  const [till] = useState(openTill)
  /** From the press until it is known that nothing was paid. A paid bill never frees it. */
  const isBusy = useRef(false)
  const [isCovered, setIsCovered] = useState(false)
  /** Somebody else has signed in since the press: this payment is none of theirs. */
  const isOthers = useRef(notePerson())
  const held = useRef<CheckoutFormValues>({})
  const paymeBill = useRef<{key: string; link: string}>(undefined)
  const projectId = useRef<string>(undefined)
  const billId = billDetail?.billId ?? ''

  const release = () => {
    isBusy.current = false
    setStep(FORM)
  }

  /** Another app takes the payment now, unless the pro has gone on to something else. */
  const handOver = (next: Step) => {
    if (!isShown()) return release()
    if (isWallet(next.at)) till.openWallet(billId, next.at)
    setStep(next)
  }

  const succeed = async (result: PaymentResult) => {
    if (result.clientSecret) {
      const refusal = await cardService.confirm(result.clientSecret)
      if (refusal !== undefined) throw refusal ? {errorMessage: refusal} satisfies ErrorRecord : cardNotVerified
    }
    if (!isAuthenticated && result.nftoken) {
      await sessionToken.write(result.nftoken).catch(BugReporter.logError)
      dispatch(validateToken(result.nftoken))
    }
    const isHere = isShown() || isAtBill(billId)
    if (!isHere) release()
    tellPaid(dispatch, {type: billDetail?.type, bookDetail: billDetail?.bookDetail, ...result}, isHere)
  }

  const openReceipt = (payType: string) => {
    setIsCovered(false)
    if (isOthers.current()) return
    release()
    if (isShown()) navigationService.navigate({routeName: 'PaymentReceiptDashboard', params: {billId, payType}})
    else if (!openPayments.find(billId)) void openPayments.add({billId, payType})
  }

  const goOn = async (result: Partial<PaymentResult>) => {
    if (isOthers.current()) throw formerSessionError()
    const {status, failReason} = result
    projectId.current = result.projectId
    if (isPaid(status)) return succeed(result as PaymentResult)
    if (failReason) throw {errorMessage: failReason} satisfies ErrorRecord
    if (status === 'FAIL') throw refused
    const next = turnOfPayer(result)
    if (!next) return openReceipt('checkout')
    if (isShown()) return setStep(next)
    release()
    tellWaits(dispatch, billId)
  }

  const send = async (request: PayBillRequest) => {
    if (isOthers.current()) throw formerSessionError()
    let isLate = false
    const stopWaiting = clock.after(COVERED_MS, () => {
      isLate = true
      openReceipt('checkout')
    })
    const result = await till.charge(request).finally(stopWaiting)
    // Whoever has left the receipt since is not led there again.
    if (!isLate || !openPayments.find(billId)) await goOn(result)
  }

  const openPayme = async (request: PayBillRequest, price: number) => {
    const key = JSON.stringify([request, price])
    if (paymeBill.current?.key !== key) {
      const link = (await createPaymeBill(request)).data?.paymeAppLink
      if (!link) throw noPayLink
      paymeBill.current = {key, link}
    }
    handOver({at: 'payme', link: paymeBill.current.link})
  }

  const choose = async (bill: Bill, {useSavedCard: choice = '', coupon, comment}: CheckoutFormValues) => {
    const {billId, price} = bill
    const request = {billId, coupon, comment}
    const earlier = await inTime(till.findEarlier(billId))
    if (earlier) return goOn(earlier)
    if (price <= 0) return send({...request, paymentMethod: 'FREE'})
    switch (choice) {
      case 'STRIPE_GOOGLEPAY':
      case 'STRIPE_APPLEPAY': {
        if (device.os === 'android') throw {errorMessage: 'We do not support Google Pay for payments at the moment.'} satisfies ErrorRecord
        const paid = await payByWallet(bill)
        if ('error' in paid) throw {errorMessage: paid.error, deplay: WALLET_LEAVES_MS} satisfies ErrorRecord
        return send({...request, paymentMethod: choice, stripeToken: paid.id})
      }
      case 'ALIPAYHK': {
        const orderString = await fetchAlipayhkOrderString(billId, coupon)
        if (!orderString) throw noPayLink
        return handOver({at: 'alipayhk', orderString})
      }
      case 'XPAY': {
        const link = await fetchXPayPayLink(billId, coupon)
        if (!link) throw noPayLink
        return handOver({at: 'xpay', link})
      }
      case 'PAYME':
        return openPayme(request, price)
      case 'TO_STORE':
        return setStep({at: 'toStore', request: {...request, paymentMethod: choice}})
      case 'MONTHLYPAY':
      case 'BANK_TRANSFER':
        return send({...request, paymentMethod: choice})
      default:
        return send({...request, paymentMethod: 'STRIPE', paymentCardId: choice})
    }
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
    return choose(bill, values)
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
    openReceipt: useSteady(openReceipt),
    /** Shows what an earlier payment waits for: the bank's page, or where to send the money. */
    resume: useSteady((ofBill: string) => {
      if (isBusy.current) return
      isBusy.current = true
      isOthers.current = notePerson()
      void guarded(async () => {
        const {data} = await getBill(ofBill)
        const next = data && turnOfPayer(paymentOf(data))
        if (next) setStep(next)
        else release()
      })
    }),
    leaveAfterTransfer: useSteady(() => {
      setStep(FORM)
      clock.after(SHEET_LEAVES_MS, () => showProjects(projectId.current))
    }),
  }
}
export type Payment = ReturnType<typeof usePay>
