/**
 * What features may use of the app's core.
 *
 * - `session/` who is signed in; `actions/` what one feature asks of another through the store
 * - `requests/` the back end: `helpers` for workers, `queryHooks` and `listHooks` for screens; `failures` tells a refusal from
 *   an answer that got lost
 * - `drafts/` forms that were left half-written
 * - `live/` events that the back end tells by itself
 * - `navigation/` routes, tabs, links; `web-view/` the maker's pages inside the app
 * - `overlays/` dialogs and messages above every screen; `shell/` the state of the app as a whole
 * - `uploads/` pictures and files; it has an entry of its own, since few screens need it
 * - `tracking/` analytics and crash reports
 */
export * from './actions/requestTypes'
export * from './actions/modalError'
export * from './actions/notification'
export * from './actions/userAction'
export * from './actions/job'
export * from './actions/quoteChat'
export * from './actions/utility'
export * from './actions/profile'
export * from './actions/payment'
export * from './actions/appEvent'
export * from './actions/liveEvents'
export * from './shell/actions'
export type {AppMetaContent} from './shell/slice'

// The store, seen from a feature
export {useAppDispatch, useAppSelector, useAppStore} from './hooks'
export type {RootState} from './state'
export {guard} from './guard'

// The session
export * from './session/actions'
export {isSignIn} from './session/keeper'
export {getIsAuthenticated, getUser, isAuthenticationLoaded} from './session/slice'
export {handleAuthSuccess} from './session/routing'
export {LOGIN_METHODS_MP_PARAM_NAME} from './session/analyticsNames'
export {formerSessionError, isOfFormerSession, notePerson, sessionOwner} from './session/owner'
export {sessionToken} from './session/token'
export {IN_REVIEW, useRefreshAccount} from './session/useRefreshAccount'

// Requests of workers
export {fetchCMS, fetchEntity, fetchManually, fetchSimple, sagaFetch} from './requests/helpers'
export type {Method, Outcome, WorkerOptions} from './requests/helpers'
export {isNetworkIssue, isSessionOver, isUnanswered} from './requests/failures'
export {readJson} from './requests/json'
export {lookFirst} from './requests/lookFirst'

// Requests of screens
export {getApi, postApi} from './requests/api'
export {apiReducerFactory} from './requests/apiReducerFactory'
export {pagesBy} from './requests/pages'
export {sendOnce} from './requests/sendOnce'
export {queryClient} from './requests/queryClient'
export {amendReply, useMutationWithError, useQueryWithError} from './requests/queryHooks'
export {useInfiniteChat, useInfiniteCustom, useInfiniteQueryWithError} from './requests/listHooks'
export {uploadFileHook} from './requests/uploadFileHook'
export {getUploadAddresses, sendFile, UploadError, uploadFiles} from './requests/signedUploads'
export type {TempUploadUrl} from './requests/signedUploads'

// Diagnostics
export {BugReporter} from './tracking/BugReporter'
export {DeviceInfoResolver} from './tracking/DeviceInfoResolver'
export {UniversalTracker} from './tracking/UniversalTracker'
export {usePageView} from './tracking/usePageView'

// Half-written forms
export {formDrafts} from './drafts/drafts'
export type {Draft} from './drafts/drafts'
export {useFormDraft} from './drafts/useFormDraft'

// Navigation
export * from './navigation/routes'
export {navigationRef, navigationService, navReset} from './navigation/service'
export {handleDeepLink, SupplierDeepLinkResolver, UniversialLinkResolver} from './navigation/links'
export type {DeepLinkTarget} from './navigation/links'
export {
  checkIsVakoUrl,
  convertOss,
  getYoutubeId,
  isMakerPage,
  isWebAddress,
  makerPath,
  openAddress,
  withTempToken,
} from './navigation/addresses'
export {defaultScreenOptions} from './navigation/options'
export {preloadScreen} from './navigation/preload'
export {tabStack, useBottomNestedStackHook} from './navigation/tabs'
export {NumberBadge} from './navigation/NumberBadge'
export {BackButton} from './navigation/BackButton'

// Shell
export {clearSnackbar, triggerSnackbar} from './overlays/snackbar'
export type {SnackbarType} from './overlays/snackbar'
export * from './overlays/warningSlice'
export {IntroductionPage} from './shell/IntroductionPage'
export {useOTAVersion} from './shell/useOTAVersion'
