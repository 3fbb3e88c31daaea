/** The only file that lists the features: their slices, sagas and screens. */
import {combineReducers} from 'redux'
import type {SagaIterator} from 'redux-saga'
import {all, call} from 'redux-saga/effects'
import {
  loginFormReducer,
  mainSaga,
  phoneReducer,
  phoneSaga,
  phoneVerificationRoute,
  profileReducer,
  ProfileSaga,
  supplierMainReducer,
} from '@/auth'
import {
  chatRoutes,
  conversationSaga,
  messageCentreRoutes,
  notificationReducer,
  notificationRoutes,
  notificationSaga,
} from '@/chat'
import {checkoutRoutes} from '@/checkout'
import type {Action} from '@/core/actions/requestTypes'
import {draftsSaga} from '@/core/drafts/saga'
import {keepAlive} from '@/core/guard'
import {eventSaga, inSiteEventSaga} from '@/core/live/saga'
import {appEventReducer, inSiteEventReducer} from '@/core/live/slice'
import type {RouteRecord} from '@/core/navigation/routes'
import type {HomeTab} from '@/core/navigation/service'
import {tabStack} from '@/core/navigation/tabs'
import {errorReducer} from '@/core/overlays/errorSlice'
import {inAppMessageReducer} from '@/core/overlays/snackbarSlice'
import {warningAlertReducer} from '@/core/overlays/warningSlice'
import {NEW_USER} from '@/core/session/owner'
import {loginSaga} from '@/core/session/saga'
import {authReducer} from '@/core/session/slice'
import {appReducer} from '@/core/shell/slice'
import type {RootState} from '@/core/state'
import {categoryReducer, categorySaga, intlReducer, intlRoutes, intlSaga} from '@/intl'
import {dealReducer, dealRoutes, dealTransactionManageSaga, jobReducer, jobSaga, jobTabRoutes} from '@/jobs'
import {
  quoteInvitationReducer,
  quoteInvitationSaga,
  quoteTemplateReducer,
  quoteTemplateRoutes,
  quoteTemplateSaga,
  requestDetailReducer,
  RequestListScreen,
  requestSaga,
  requestViewRoutes,
  userActionReducer,
  userActionSaga,
} from '@/leads'
import {proPageRoutes} from '@/pro-page'
import {
  profileHeaderRoutes,
  profileRoutes,
  publicProfileReducer,
  searchReducer,
  searchSaga,
  supplierGalleryReducer,
  SupplierGallerySaga,
  supplierProfileReducer,
  supplierProfileSaga,
} from '@/profile'
import {chatSaga, quoteChatReducer, quoteViewRoutes, utilityReducer, utilitySaga} from '@/quote-view'
import {reviewReducer, reviewSaga, settingsRoutes, settingsTabRoutes} from '@/settings'
import {
  accountReducer,
  CreditSaga,
  paymentReducer,
  paymentSaga,
  payoutReducer,
  payoutRoutes,
  payoutSaga,
  walletRoutes,
} from '@/wallet'
import {appSaga} from './startup'

const reducers = {
  account: accountReducer,
  app: appReducer,
  appEvent: appEventReducer,
  auth: authReducer,
  chat: quoteChatReducer,
  error: errorReducer,
  intl: intlReducer,
  category: categoryReducer,
  notification: notificationReducer,
  payment: paymentReducer,
  phone: phoneReducer,
  profile: profileReducer,
  requestDetail: requestDetailReducer,
  search: searchReducer,
  supplier: combineReducers({
    // The same reducer as `supplierGallery` below, so both slices are always equal.
    gallery: supplierGalleryReducer,
    main: supplierMainReducer,
    profile: supplierProfileReducer,
    publicProfile: publicProfileReducer,
    quoteInvitation: quoteInvitationReducer,
    job: jobReducer,
  }),
  supplierGallery: supplierGalleryReducer,
  review: reviewReducer,
  utility: utilityReducer,
  warningAlert: warningAlertReducer,
  userAction: userActionReducer,
  inAppMessage: inAppMessageReducer,
  loginForm: loginFormReducer,
  quoteTemplate: quoteTemplateReducer,
  inSiteEvent: inSiteEventReducer,
  deal: dealReducer,
  payout: payoutReducer,
}

const combined = combineReducers(reducers)
type State = ReturnType<typeof combined>

/** Slices that stay when another user signs in: the app's own state, its texts, and the sign-in itself. */
const SHARED_SLICES = [
  'app',
  'appEvent',
  'auth',
  'error',
  'intl',
  'category',
  'phone',
  'inAppMessage',
  'loginForm',
  'inSiteEvent',
] as const

/** Leaves out all other slices, so that their reducers start again from the initial state. */
function withoutUserData(state: State) {
  return Object.fromEntries(SHARED_SLICES.map(key => [key, state[key]])) as Partial<State>
}

export function rootReducer(state: State | undefined, action: Action): State & RootState {
  return combined(state && action.type === NEW_USER ? withoutUserData(state) : state, action)
}

const sagas: readonly (() => SagaIterator<unknown>)[] = [
  appSaga,
  eventSaga,
  jobSaga,
  intlSaga,
  loginSaga,
  draftsSaga,
  categorySaga,
  notificationSaga,
  conversationSaga,
  phoneSaga,
  ProfileSaga,
  mainSaga,
  paymentSaga,
  CreditSaga,
  requestSaga,
  supplierProfileSaga,
  SupplierGallerySaga,
  searchSaga,
  quoteInvitationSaga,
  inSiteEventSaga,
  userActionSaga,
  quoteTemplateSaga,
  chatSaga,
  utilitySaga,
  dealTransactionManageSaga,
  payoutSaga,
  reviewSaga,
]

export function* rootSaga(): SagaIterator {
  yield all(sagas.map(saga => call(keepAlive, saga)))
}

export const homeTabs: Record<HomeTab, ReturnType<typeof tabStack>> = {
  Invitation: tabStack([{name: 'RequestList', component: RequestListScreen}]),
  Jobs: tabStack(jobTabRoutes),
  MessageCenter: tabStack(messageCentreRoutes),
  Notification: tabStack(notificationRoutes),
  SupplierSettings: tabStack(settingsTabRoutes),
}

/** The screens that open and close together as the route `LoginRoute`. */
export {authRoutes} from '@/auth'

/** Screens above the home tabs. */
export const screenRoutes: readonly RouteRecord[] = [
  ...intlRoutes,
  ...requestViewRoutes,
  ...chatRoutes,
  ...quoteViewRoutes,
  ...profileRoutes,
  ...proPageRoutes,
  ...dealRoutes,
  ...payoutRoutes,
  ...checkoutRoutes,
]

/** Screens that may show the platform's header, with our own back button in it. */
export const headerRoutes: readonly RouteRecord[] = [
  phoneVerificationRoute,
  ...settingsRoutes,
  ...profileHeaderRoutes,
  ...walletRoutes,
  ...quoteTemplateRoutes,
]
