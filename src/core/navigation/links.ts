import {URL_SCHEMES} from '@/buildSettings'
import {UniversalTracker} from '../tracking/UniversalTracker'
import {withoutForeignLogin, makerPath, openAddress, readQuery, withoutLoginTokens} from './addresses'
import {isHomeTab, navigationService, navReset} from './service'
import type {ResetRoute} from './service'

export interface DeepLinkTarget {
  routeName: string
  params?: Record<string, unknown>
  /** The tab, or the route of the root stack, that contains `routeName`. */
  rootRouteName?: string
  /** Opened beneath the target inside `rootRouteName`, so that "back" leads to it. */
  initialRootRouteScreen?: {name: string}
}

/** Splits a path into its segments. Campaign parameters in its query are registered as the source of this visit. */
function readPath(path: string) {
  const queryStart = path.indexOf('?')
  const query = queryStart < 0 ? undefined : readQuery(withoutLoginTokens(path.slice(queryStart)).replace(/^\?/, ''))
  if (query) UniversalTracker.mpDeeplinkSourceRegister(query)
  const pathname = queryStart < 0 ? path : path.slice(0, queryStart)
  return {segments: pathname.replace(/\/+$/, '').split('/'), query}
}

const notificationTarget = (notificationId: string): DeepLinkTarget => ({
  routeName: 'NotificationDetail',
  params: {notificationId},
  rootRouteName: 'Notification',
  initialRootRouteScreen: {name: 'NotificationList'},
})

/** Resolves links of the app's own scheme, which are passed without the scheme. */
export function SupplierDeepLinkResolver(path: string): DeepLinkTarget | undefined {
  if (!path || path.startsWith('/')) return undefined
  const {segments} = readPath(path)
  const [first, second, third] = segments
  switch (first) {
    case 'requests':
      return segments.length === 2
        ? {routeName: 'SupplierRequestView', params: {reqId: second}}
        : {routeName: 'RequestList', rootRouteName: 'Invitation'}
    case 'buyCredit':
      return {routeName: 'BuyCredit'}
    case 'jobs':
      return segments.length === 3
        ? {routeName: 'RequestDetail', params: {requestId: second, quoteId: third}}
        : {routeName: 'JobList', rootRouteName: 'Jobs'}
    case 'dealTrans':
      return second
        ? {routeName: 'DealTransDetail', params: {id: second}}
        : {routeName: 'JobList', params: {tab: 'order'}, rootRouteName: 'Jobs'}
    case 'chat':
      return {routeName: 'ChatScreen', params: {convId: second}}
    case 'conversation':
      return {routeName: 'ConversationList', rootRouteName: 'MessageCenter'}
    case 'notifications':
      if (segments.length === 2 && second !== undefined) return notificationTarget(second)
      return {routeName: 'NotificationList', rootRouteName: 'Notification'}
    case 'notification':
      return {routeName: 'NotificationList', rootRouteName: 'Notification'}
    case 'payment-screen':
      return {routeName: 'PaymentScreen', params: {billId: second, status: third}}
    case 'receipt-dashboard':
      return {routeName: 'PaymentReceiptDashboard', params: {billId: second, payType: third || 'payme'}}
    case 'settings':
      // Names only the tab, which opens with its first screen. The other settings screens open above the tabs, as in
      // `{routeName: 'NotificationSettings'}`.
      return {routeName: 'SupplierSettings', rootRouteName: 'SupplierSettings'}
    case 'merchantPayout':
      if (!third) return {routeName: 'PayoutManagement'}
      return second === 'P'
        ? {routeName: 'PayoutDetail', params: {payoutId: third}}
        : {routeName: 'DealTransDetail', params: {usageId: third}}
    default:
      return undefined
  }
}

const PAY_TYPES = new Map([
  ['success', 'payme'],
  ['payme', 'payme'],
  ['pro-payme-success', 'payme'],
  ['atome', 'atome'],
  ['card-verify', 'stripe-3ds'],
  ['xpay', 'xpay'],
])

function billTarget(billId: string | undefined, kind: string | undefined, status: string | undefined): DeepLinkTarget {
  if (!kind || kind === 'payment' || kind === 'checkout-verify-fail') {
    const shown = kind === 'checkout-verify-fail' ? kind : status
    return {routeName: 'PaymentScreen', params: {billId, status: shown, isNavgoBack: true}}
  }
  return {routeName: 'PaymentReceiptDashboard', params: {billId, payType: PAY_TYPES.get(kind) ?? 'checkout'}}
}

/** Pages that are screens only in the maker's app for customers. This app opens them as web pages and tracks that. */
function customerPageKind([first, page, ...rest]: string[]) {
  if (first === 'project') return 'consumer-dashboard'
  if (first !== 'zh-hk' && first !== 'en') return undefined
  switch (page) {
    case 'biz':
    case 'storage':
      return 'store-profile'
    case 's':
      return 'store-listing'
    case 'id':
      return 'interior-image-listing'
    case 'i':
      return rest.length === 1 ? 'interior-image-listing' : undefined
    case 'ds':
      return 'direct-service'
    default:
      return undefined
  }
}

/** Resolves paths of the maker's web sites for which this app has a screen. All others open in the in-app web view. */
export function UniversialLinkResolver(path: string): DeepLinkTarget | undefined {
  if (!path || path.startsWith('/')) return undefined
  let decoded: string
  try {
    decoded = decodeURIComponent(path)
  } catch {
    // An invalid escape: the web site may still understand it.
    return undefined
  }
  const {segments, query} = readPath(decoded)
  const [first, second, third] = segments
  const kind = first === 'bill' ? 'payment' : customerPageKind(segments)
  if (kind) {
    UniversalTracker.logEvent('App', 'Universal-Link-Accessed', {url: withoutLoginTokens(decoded), type: kind})
  }
  if (first === 'bill') return billTarget(second, query?.type || third, query?.status)
  if (first === 'dashboard' && second === 'notification') {
    if (segments.length === 2) return {routeName: 'NotificationList', rootRouteName: 'Notification'}
    if (segments.length === 3 && third !== undefined) return notificationTarget(third)
  }
  return undefined
}

const HOME: ResetRoute = {name: 'Supplier'}

const resetToHome = () => navReset({index: 0, routes: [HOME]})

function resetTo({routeName, params, rootRouteName, initialRootRouteScreen}: DeepLinkTarget) {
  const target: ResetRoute = {name: routeName, params}
  if (isHomeTab(rootRouteName)) {
    const routes = initialRootRouteScreen ? [initialRootRouteScreen, target] : [target]
    const tab = {name: rootRouteName, state: {index: routes.length - 1, routes}}
    navReset({index: 0, routes: [{...HOME, state: {routes: [tab]}}]})
    return
  }
  const above = rootRouteName ? {name: rootRouteName, state: {index: 0, routes: [target]}} : target
  navReset({index: 1, routes: [HOME, above]})
}

const OWN_PREFIX = `${URL_SCHEMES}://`

const isOwnLink = (uri: string) => uri.toLowerCase().startsWith(OWN_PREFIX)

/**
 * Opens the screen for a link, whether it was tapped on the phone or came with a notification. With `reset`, as at a
 * launch, the screen has only the home tabs beneath it; otherwise it opens above the open screens.
 */
export function handleDeepLink(uri: string, reset: boolean) {
  // If the prefix occurs twice, only the part before the second one counts.
  const path = (isOwnLink(uri) && uri.slice(OWN_PREFIX.length).split(OWN_PREFIX)[0]) || uri
  const webPath = makerPath(path)
  // The app's own links may have "payment/" or "supplier/" before the name of the screen.
  const target =
    webPath === undefined
      ? SupplierDeepLinkResolver(path.replace('payment/', '').replace('supplier/', ''))
      : UniversialLinkResolver(webPath)

  if (target) {
    if (reset) resetTo(target)
    else navigationService.navigate(target)
  } else if (!uri.includes('://') || isOwnLink(uri)) {
    // Without a screen for the link, a launch opens the home tabs. Later the pro stays on the open screen.
    if (reset) resetToHome()
  } else if (webPath !== undefined) {
    const page = {name: 'WebView', params: {uri: withoutForeignLogin(uri)}}
    if (reset) navReset({index: 1, routes: [HOME, page]})
    else navigationService.navigate({routeName: page.name, params: page.params})
  } else {
    if (reset) resetToHome()
    void openAddress(uri)
  }
}
