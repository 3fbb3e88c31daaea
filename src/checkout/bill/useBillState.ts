import {useEffect, useRef, useState} from 'react'
import {useSteady} from '@/Component/hooks'
import type {Displayable} from '@/Component/displayable'
import {BugReporter, isOfFormerSession, isSessionOver, isUnanswered, triggerError, useAppDispatch} from '@/core'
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
  /** Id of a coupon or of a promo code that was accepted. */
  coupon?: string
  /** Code of a method, or id of a saved card. */
  useSavedCard?: string
  /** For the merchant. */
  comment?: string
}

/** What the error panel shows; nothing without a message. */
export interface ServerError {
  errorHead?: Displayable
  errorMessage?: Displayable
  /** Milliseconds until it opens, for a sheet of the phone to leave first. */
  deplay?: number
}

interface Options {
  billId: string
  /** Given by whoever opened the checkout. */
  couponId?: string
  isAuthenticated: boolean
  /** The phone has a wallet of its own. */
  hasNativePay: boolean
}

const readLastMethod = () =>
  storage.get(LAST_METHOD_KEY).catch((error: unknown) => {
    BugReporter.logMessage({errorMessage: 'Get lastPaymentMethodSelected error', error})
    return null
  })

async function fetchBill(billId: string, choice: PriceChoice): Promise<Bill> {
  const {data} = await getBill(billId, choice)
  // Nobody can agree to a price that is not told. The back end has answered all the same: asking again would not help a coupon.
  if (!data?.billId || !(isPaid(data.status) || Number.isFinite(data.price)))
    throw {success: false} satisfies ErrorRecord
  return data
}

const isSame = (one: PriceChoice, other: PriceChoice) =>
  (one.voucherId || '') === (other.voucherId || '') && (one.paymentMethod || '') === (other.paymentMethod || '')

/**
 * All that the checkout knows of one bill. Its price always belongs to the newest choice of coupon and method: older
 * answers are dropped, and while the newest one is out, or failed, `pricing` says so.
 */
function useBillState({billId, couponId, isAuthenticated, hasNativePay}: Options) {
  const dispatch = useAppDispatch()
  const [bill, setBill] = useState<Bill>()
  const [cards, setCards] = useState<readonly PaymentCard[]>([])
  const [coupons, setCoupons] = useState<readonly Coupon[]>([])
  const [status, setStatus] = useState<'loading' | 'ready' | 'failed'>('loading')
  const [pricing, setPricing] = useState<'current' | 'running' | 'stale'>('current')
  /** A promo code is being looked at: nobody wants to pay without it now. */
  const [isRedeeming, setIsRedeeming] = useState(false)
  const [serverError, updateError] = useState<ServerError>({})
  /** With what the form begins. */
  const [firstValues, setFirstValues] = useState<CheckoutFormValues>()
  const [refusedCoupon, setRefusedCoupon] = useState<{id: string}>()

  const choice = useRef<PriceChoice>({voucherId: couponId})
  const turn = useRef(0)

  const fail = useSteady((cause: unknown) => {
    const error = cause as ErrorRecord & ServerError
    if (isOfFormerSession(error)) return
    // The app's own dialog leads to signing in.
    if (isSessionOver(error)) return void dispatch(triggerError(error))
    const {errorHead, errorMessage, deplay} = error
    updateError({errorHead, errorMessage: errorMessage || networkError, deplay})
  })

  /** A coupon that was used up or ran out meanwhile may be why: the next press asks for the price anew. */
  const failPayment = useSteady((cause: unknown) => {
    setPricing('stale')
    fail(cause)
  })

  /** The bill at the price of the choice. A coupon that is refused is left out, and told: it keeps nobody from paying. */
  const fetchPriced = useSteady(async (own: number): Promise<Bill> => {
    const {voucherId, paymentMethod} = choice.current
    try {
      return await fetchBill(billId, choice.current)
    } catch (cause) {
      const error = cause as ErrorRecord
      if (!voucherId || isUnanswered(error) || own !== turn.current) throw error
      const priced = await fetchBill(billId, {paymentMethod}).catch(() => {
        throw error
      })
      if (own === turn.current) {
        choice.current = {paymentMethod}
        setRefusedCoupon({id: voucherId})
        updateError(couponRefused(error.errorMessage))
      }
      return priced
    }
  })

  /** Asks for the price of another choice; resolves with the bill unless a newer choice was made meanwhile. */
  const reprice = useSteady(async (wanted: PriceChoice): Promise<Bill | undefined> => {
    const own = ++turn.current
    choice.current = wanted
    setPricing('running')
    try {
      const priced = await fetchPriced(own)
      if (own !== turn.current) return undefined
      setBill(priced)
      setPricing('current')
      return priced
    } catch (error) {
      if (own !== turn.current) return undefined
      setPricing('stale')
      fail(error)
      return undefined
    }
  })

  /** The price that shows is always that of the chosen coupon and way of paying. */
  const priceFor = useSteady((values: CheckoutFormValues) => {
    const wanted = priceChoice(values)
    if (!isSame(wanted, choice.current)) void reprice(wanted)
  })

  /** The bill as another request answered it. Only one that says with which choice it was priced brings a price. */
  const updateBillDetail = useSteady((changed: Bill, priced?: PriceChoice) => {
    if (!priced) {
      setBill(shown => ({
        ...changed,
        ...(shown && {price: shown.price, totalPrice: shown.totalPrice, details: shown.details}),
      }))
      return
    }
    turn.current++
    choice.current = priced
    setBill(changed)
    setPricing('current')
  })

  const refreshCoupons = useSteady(async () => {
    try {
      setCoupons((await getCoupons(billId)).data ?? [])
    } catch (error) {
      fail(error)
    }
  })

  /** By now: the phone may have answered while the bill was on its way. */
  const hasWallet = useSteady(() => hasNativePay)
  const load = useSteady(async () => {
    const own = ++turn.current
    setStatus('loading')
    try {
      const [fetched, lastMethod] = await Promise.all([fetchPriced(own), readLastMethod()])
      const [settings, found] = await Promise.all([
        isAuthenticated ? getPaymentSettings() : undefined,
        isAuthenticated && takesCoupons(fetched)
          ? getCoupons(fetched.billId).then(
              ({data}) => data ?? [],
              (error: unknown) => {
                if (own === turn.current) fail(error)
                return []
              },
            )
          : [],
      ])
      if (own !== turn.current) return
      const saved = settings?.data?.paymentCards ?? []
      setBill(fetched)
      setCards(saved)
      setCoupons(found)
      setPricing('current')
      setStatus('ready')
      if (firstValues) return
      // Nothing is left to choose.
      if (isPaid(fetched.status)) return setFirstValues({})

      const useSavedCard = firstMethod(
        paymentOptions(fetched.paymentMethods, saved, hasWallet()),
        lastMethod,
        hasWallet(),
      )
      const given = choice.current.voucherId
      const usable = given === couponId ? found : found.filter(({id}) => id !== couponId)
      const coupon = firstCoupon(fetched, usable, {given, method: useSavedCard || lastMethod})
      setFirstValues({coupon, useSavedCard})
      priceFor({coupon, useSavedCard})
    } catch (error) {
      if (own !== turn.current) return
      // Another bill than the one that was asked for must not be paid in its place.
      setStatus(bill?.billId === billId ? 'ready' : 'failed')
      setPricing('stale')
      fail(error)
    }
  })

  const dropAnswers = useSteady(() => void turn.current++)
  useEffect(() => {
    void load()
    return dropAnswers
  }, [billId, load, dropAnswers])

  const handleReloadRefresh = useSteady(() => void load())
  const updateBillSetting = useSteady((settings: PaymentSettings) => setCards(settings.paymentCards ?? []))

  /** The bill at the price that shows. Nothing when that price is no longer right: then the pro sees the new one first. */
  const confirmPrice = useSteady(async (): Promise<Bill | undefined> => {
    if (pricing === 'current') return bill
    const wanted = choice.current
    const priced = await reprice(wanted)
    // A refused coupon makes it another choice.
    return priced?.price === bill?.price && choice.current === wanted ? priced : undefined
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
    priceFor,
    handleReloadRefresh,
    confirmPrice,
  }
}
export {useBillState as PaymenntScreenReducer}
export type BillState = ReturnType<typeof useBillState>
