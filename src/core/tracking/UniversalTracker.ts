import {APP_TYPE, MP_KEY} from '@/buildSettings'
import {facebookEvents, firebase, mixpanel} from '@/platform/analytics'
import type {FirebaseAnalytics, Mixpanel, Properties} from '@/platform/analytics/types'
import {BugReporter} from './BugReporter'

interface Product {
  id?: string | number
  /** The buyer. */
  userId?: string
  name?: string
  category?: string
  /** Credits bought. */
  quantity?: number
  price?: number
  currencyCode?: string
}
interface Transaction {
  revenue?: number
  currencyCode?: string
  [field: string]: unknown
}
interface LinkSource {
  utm_source?: string
  utm_medium?: string
  utm_campaign?: string
  utm_content?: string
  utm_term?: string
}

const DEVICE_TYPES: Record<string, string> = {
  consumer: 'Consumer App',
  supplier: 'Pro App',
  merchant: 'Merchant App',
}
const MAX_NAME_LENGTH = 32
const TRUNCATED_LENGTH = 30

/** Swallows all errors, since a failure in tracking must never affect the app. */
function quietly(run: () => void) {
  try {
    run()
  } catch (error) {
    BugReporter.logMessage(error)
  }
}

async function quietlyAsync(run: () => Promise<void>) {
  try {
    await run()
  } catch (error) {
    BugReporter.logMessage(error)
  }
}

function requireValues(...values: unknown[]) {
  if (values.some(value => !value)) throw new Error('A tracking call lacks an argument')
}

function firebaseName(name: string) {
  if (!/[\s-]/.test(name)) return name
  const plain = name.replace(/[\s-]/g, '_')
  return plain.length > MAX_NAME_LENGTH ? plain.slice(0, TRUNCATED_LENGTH) : plain
}

/** Facade for the three analytics services. It decides which of them gets which data. */
class Tracker {
  firebaseTracker?: FirebaseAnalytics
  mixpanel?: Mixpanel
  private mpDistinctId?: string
  private isTrackingRefused = false

  initializeFirebase() {
    quietly(() => {
      if (this.isTrackingRefused) return
      this.firebaseTracker = firebase
      firebase.start().catch(BugReporter.logMessage)
    })
  }

  /** Turns Firebase off after a refusal to be tracked, until the app is launched again. */
  destoryFirebase() {
    this.isTrackingRefused = true
    quietly(() => this.firebaseTracker?.stop())
    this.firebaseTracker = undefined
  }

  setUser(userId: string) {
    quietly(() => {
      requireValues(userId)
      this.firebaseTracker?.setUserId(userId)
    })
  }

  clearUser() {
    quietly(() => this.firebaseTracker?.setUserId(''))
  }

  /** Sent to Facebook and Firebase. */
  logEvent(category: string, name: string, params?: Properties) {
    quietly(() => {
      requireValues(category, name)
      facebookEvents.event(name, params)
      this.logFirebaseEvent(name, params)
    })
  }

  logPurchase(product: Product, transaction: Transaction, category = 'Ecommerce', action = 'Purchase') {
    quietly(() => {
      requireValues(product, transaction, category, action)
      const currency = transaction.currencyCode || product.currencyCode
      requireValues(transaction.revenue, currency)
      facebookEvents.purchase(Number(transaction.revenue), String(currency), {
        id: product.id,
        name: product.name,
        category: product.category || 'Unknown',
        credit: product.quantity,
        dollarValue: product.price,
      })
    })
  }

  logScreenView(name: string) {
    quietly(() => {
      requireValues(name)
      this.firebaseTracker?.screenView(name)
      BugReporter.captureBreadcrumb(name, 'screen')
    })
  }

  /** An e-commerce event with its items. */
  logFirebaseECommence(name: string, items?: object | readonly object[], extra?: Properties, isPromotion = false) {
    quietly(() => {
      if (!items || !this.firebaseTracker) return
      const list = Array.isArray(items) ? items : typeof items === 'object' ? [items] : []
      this.logFirebaseEvent(name, {[isPromotion ? 'promotions' : 'items']: list, ...extra})
    })
  }

  async initializeMixpanel(locale?: string) {
    await quietlyAsync(async () => {
      if (!this.mixpanel) {
        await mixpanel.start(MP_KEY)
        this.mixpanel = mixpanel
      }
      this.mixpanel.registerSuper({
        device_type: this.getDeviceType(),
        ...sessionSource({}),
        ...(locale ? {locale} : {}),
      })
      this.setOnceMixpanel({
        user_source: 'direct',
        user_medium: this.getDeviceType(),
        user_campaign: 'none',
        user_content: 'none',
        user_term: 'none',
      })
    })
  }

  identifyMixpanel(userId: string, userType?: string) {
    quietly(() => {
      this.mixpanel?.identify(userId)
      this.mixpanel?.registerSuper({user_type: userType})
    })
  }

  registerFieldMixpanel(fields: Properties) {
    quietly(() => this.mixpanel?.registerSuper(fields))
  }

  mpTrackPageView(properties: Properties, pageType: string) {
    quietly(() => {
      this.mixpanel?.registerSuper({page_type: pageType})
      this.mixpanel?.track('Page Viewed', properties)
    })
  }

  mpEventTrack(event: string, properties?: Properties) {
    quietly(() => this.mixpanel?.track(event, properties))
  }

  incrementFieldMixpanel(amounts: Record<string, number>) {
    quietly(() => this.mixpanel?.incrementPeople(amounts))
  }

  setOnceMixpanel(fields: Properties) {
    quietly(() => {
      if (fields && typeof fields === 'object') this.mixpanel?.setPeopleOnce(fields)
    })
  }

  resetMixpanel() {
    quietly(() => {
      this.mixpanel?.reset()
      this.mpDistinctId = undefined
    })
  }

  /** Registers the campaign of a link as the source of this session; without fields, a direct visit. */
  mpDeeplinkSourceRegister(source: LinkSource) {
    this.registerFieldMixpanel(sessionSource(source))
  }

  async getMpDistinctId() {
    this.mpDistinctId ??= await this.mixpanel?.distinctId()
    return this.mpDistinctId
  }

  getUserType(userType?: string, user?: {storeOwner?: boolean}) {
    if (user?.storeOwner === true) return 'Store Pro'
    return userType === 'S' ? 'Pro' : userType === 'C' ? 'Consumer' : userType
  }

  getDeviceType() {
    return DEVICE_TYPES[APP_TYPE] ?? 'App'
  }

  private logFirebaseEvent(name: string, params?: Properties) {
    this.firebaseTracker?.event(firebaseName(name), params)
  }
}

function sessionSource(source: LinkSource) {
  return {
    session_source: source.utm_source || 'direct',
    session_medium: source.utm_medium || 'app',
    session_campaign: source.utm_campaign || 'none',
    session_content: source.utm_content || 'none',
    session_term: source.utm_term || 'none',
  }
}

export const UniversalTracker = new Tracker()
