import {useEffect, useRef, useState} from 'react'
import {useStableCallback} from '@/Component/hooks'
import type {Displayable} from '@/Component/displayable'
import {BugReporter, isFromPreviousSession, isSessionOver, isUnanswered, triggerError, useAppDispatch} from '@/core'
import type {ErrorRecord} from '@/core'
import {storage} from '@/platform/storage'
import type {PaymentCard, PaymentSettings} from '@/wallet'
import {firstMethod, paymentOptions} from '../methods/options'
import {getBill, getCoupons, getPaymentSettings} from '../requests'
import type {Bill, Coupon, PriceChoice} from '../requests'
import {firstCoupon, isPaid, priceChoice, takesCoupons} from './billRules'
import {couponRefused} from './failures'
import {networkError} from '../ownTexts'

export const LAST_METHOD_KEY = 'lastPaymentMethodSelected'

export interface CheckoutFormValues {
  /** Id of a coupon, or of the one behind an accepted promo code. */
  coupon?: string
  /** The chosen payment method, despite the name: its code, or the id of a saved card. */
  useSavedCard?: string
  /** For the merchant. */
  comment?: string
}

/** Content of the error panel, which stays closed without a message. */
export interface ServerError {
  errorHead?: Displayable
  errorMessage?: Displayable
  /** The delay in ms before the panel opens, so that a native payment sheet can close first. A known misspelling. */
  deplay?: number
}

interface Options {
  billId: string
  /** Preselected by the route's parameters. */
  couponId?: string
  isAuthenticated: boolean
  /** Whether Apple Pay or Google Pay is ready on this phone. */
  hasNativePay: boolean
}

const readLastMethod = () =>
  storage.get(LAST_METHOD_KEY).catch((error: unknown) => {
    BugReporter.logMessage({errorMessage: 'Get lastPaymentMethodSelected error', error})
    return null
  })

async function fetchBill(billId: string, choice: PriceChoice): Promise<Bill> {
  const {data} = await getBill(billId, choice)
  // A bill without a price can't be paid. `success: false` marks this as a refusal, as opposed to a lost reply.
  if (!data?.billId || !(isPaid(data.status) || Number.isFinite(data.price)))
    throw {success: false} satisfies ErrorRecord
  return data
}

const isSame = (one: PriceChoice, other: PriceChoice) =>
  (one.voucherId || '') === (other.voucherId || '') && (one.paymentMethod || '') === (other.paymentMethod || '')

/**
 * State of one bill in the checkout. Its price depends on the coupon and the payment method: `pricing` is "running"
 * while the price for the latest choice is being fetched, and "stale" if that or a payment has failed. A reply for an
 * earlier choice is dropped.
 */
function useBillState({billId, couponId, isAuthenticated, hasNativePay}: Options) {
  const dispatch = useAppDispatch()
  const [bill, setBill] = useState<Bill>()
  const [cards, setCards] = useState<readonly PaymentCard[]>([])
  const [coupons, setCoupons] = useState<readonly Coupon[]>([])
  const [status, setStatus] = useState<'loading' | 'ready' | 'failed'>('loading')
  const [pricing, setPricing] = useState<'current' | 'running' | 'stale'>('current')
  /** A promo code is being checked. Paying has to wait, as the bill would be charged without it. */
  const [isRedeeming, setIsRedeeming] = useState(false)
  const [serverError, updateError] = useState<ServerError>({})
  /** Initial values of the form. */
  const [firstValues, setFirstValues] = useState<CheckoutFormValues>()
  const [refusedCoupon, setRefusedCoupon] = useState<{id: string}>()

  /** The choice for which the price was requested last. */
  const choice = useRef<PriceChoice>({voucherId: couponId})
  const latestRequest = useRef(0)

  const showError = useStableCallback((cause: unknown) => {
    const error = cause as ErrorRecord & ServerError
    if (isFromPreviousSession(error)) return
    // The app's global error dialog has a button to sign in.
    if (isSessionOver(error)) return void dispatch(triggerError(error))
    const {errorHead, errorMessage, deplay} = error
    updateError({errorHead, errorMessage: errorMessage || networkError, deplay})
  })

  /** Shows why a payment failed. An expired coupon may be the cause, so the next attempt fetches a new price. */
  const failPayment = useStableCallback((cause: unknown) => {
    setPricing('stale')
    showError(cause)
  })

  /** Fetches the price for the current choice. If the coupon is refused, reports that and continues without it. */
  const fetchPriced = useStableCallback(async (thisRequest: number): Promise<Bill> => {
    const {voucherId, paymentMethod} = choice.current
    try {
      return await fetchBill(billId, choice.current)
    } catch (cause) {
      const error = cause as ErrorRecord
      if (!voucherId || isUnanswered(error) || thisRequest !== latestRequest.current) throw error
      const priced = await fetchBill(billId, {paymentMethod}).catch(() => {
        throw error
      })
      if (thisRequest === latestRequest.current) {
        choice.current = {paymentMethod}
        setRefusedCoupon({id: voucherId})
        updateError(couponRefused(error.errorMessage))
      }
      return priced
    }
  })

  /** Fetches the price for a choice. Resolves with undefined after a failure or if a newer choice was made. */
  const reprice = useStableCallback(async (newChoice: PriceChoice): Promise<Bill | undefined> => {
    const thisRequest = ++latestRequest.current
    choice.current = newChoice
    setPricing('running')
    try {
      const priced = await fetchPriced(thisRequest)
      if (thisRequest !== latestRequest.current) return undefined
      setBill(priced)
      setPricing('current')
      return priced
    } catch (error) {
      if (thisRequest !== latestRequest.current) return undefined
      setPricing('stale')
      showError(error)
      return undefined
    }
  })

  /** Re-fetches the price if the coupon or the payment method in the form has changed. */
  const updatePrice = useStableCallback((values: CheckoutFormValues) => {
    const newChoice = priceChoice(values)
    if (!isSame(newChoice, choice.current)) void reprice(newChoice)
  })

  /** Takes over a bill from another request. Its price is used only if `pricedFor` names the choice that it is for. */
  const updateBillDetail = useStableCallback((changed: Bill, pricedFor?: PriceChoice) => {
    if (!pricedFor) {
      setBill(shown => ({
        ...changed,
        ...(shown && {price: shown.price, totalPrice: shown.totalPrice, details: shown.details}),
      }))
      return
    }
    latestRequest.current++
    choice.current = pricedFor
    setBill(changed)
    setPricing('current')
  })

  const refreshCoupons = useStableCallback(async () => {
    try {
      setCoupons((await getCoupons(billId)).data ?? [])
    } catch (error) {
      showError(error)
    }
  })

  /** Reads the latest value, which may have changed while the bill was being fetched. */
  const isNativePayReady = useStableCallback(() => hasNativePay)
  const load = useStableCallback(async () => {
    const thisRequest = ++latestRequest.current
    setStatus('loading')
    try {
      const [fetched, lastMethod] = await Promise.all([fetchPriced(thisRequest), readLastMethod()])
      const [settings, foundCoupons] = await Promise.all([
        isAuthenticated ? getPaymentSettings() : undefined,
        isAuthenticated && takesCoupons(fetched)
          ? getCoupons(fetched.billId).then(
              ({data}) => data ?? [],
              (error: unknown) => {
                if (thisRequest === latestRequest.current) showError(error)
                return []
              },
            )
          : [],
      ])
      if (thisRequest !== latestRequest.current) return
      const savedCards = settings?.data?.paymentCards ?? []
      setBill(fetched)
      setCards(savedCards)
      setCoupons(foundCoupons)
      setPricing('current')
      setStatus('ready')
      if (firstValues) return
      if (isPaid(fetched.status)) return setFirstValues({})

      const useSavedCard = firstMethod(
        paymentOptions(fetched.paymentMethods, savedCards, isNativePayReady()),
        lastMethod,
        isNativePayReady(),
      )
      const routeCouponId = choice.current.voucherId
      // If `fetchPriced` has dropped the route's coupon because it was refused, do not preselect it from the list.
      const usable = routeCouponId === couponId ? foundCoupons : foundCoupons.filter(({id}) => id !== couponId)
      const coupon = firstCoupon(fetched, usable, {routeCouponId, method: useSavedCard || lastMethod})
      setFirstValues({coupon, useSavedCard})
      updatePrice({coupon, useSavedCard})
    } catch (error) {
      if (thisRequest !== latestRequest.current) return
      // After a failure the same bill may stay on screen, but not a previous one, which would be paid by mistake.
      setStatus(bill?.billId === billId ? 'ready' : 'failed')
      setPricing('stale')
      showError(error)
    }
  })

  const dropReplies = useStableCallback(() => void latestRequest.current++)
  useEffect(() => {
    void load()
    return dropReplies
  }, [billId, load, dropReplies])

  const handleReloadRefresh = useStableCallback(() => void load())
  const updateBillSetting = useStableCallback((settings: PaymentSettings) => setCards(settings.paymentCards ?? []))

  /** Resolves with the bill if the displayed price is still right. If not, the pro has to see the new price first. */
  const confirmPrice = useStableCallback(async (): Promise<Bill | undefined> => {
    if (pricing === 'current') return bill
    const currentChoice = choice.current
    const priced = await reprice(currentChoice)
    // `fetchPriced` replaces the choice when a coupon is refused.
    return priced?.price === bill?.price && choice.current === currentChoice ? priced : undefined
  })

  return {
    billDetail: bill,
    updateBillDetail,
    cards,
    updateBillSetting,
    coupons,
    refreshCoupons,
    status,
    pricing: isRedeeming ? ('running' as const) : pricing,
    setIsRedeeming,
    firstValues,
    refusedCoupon,
    serverError,
    updateError,
    failPayment,
    updatePrice,
    handleReloadRefresh,
    confirmPrice,
  }
}
/** The name under which `PaymentScreen` imports the hook. A known misspelling. */
export {useBillState as PaymenntScreenReducer}
export type BillState = ReturnType<typeof useBillState>
