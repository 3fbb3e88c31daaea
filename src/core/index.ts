/**
 * What all features share. They import it from here; only `src/app` and tests import the files behind it.
 *
 * - `session/` who is signed in, signing in and out
 * - `requests/` requests to the back end: `helpers` for sagas, `queryHooks` and `listHooks` for screens. New screens use
 *   the hooks. `failures` distinguishes a refusal from a lost reply
 * - `actions/` the store actions that features share; `state.ts` the type of the store's state
 * - `navigation/` routes, tabs and links; `web-view/` web pages inside the app
 * - `overlays/` the global dialogs, snackbar and loading overlay; `shell/` the state of the app as a whole
 * - `drafts/` half-written forms, stored on the device
 * - `live/` live events from the back end, such as new chat messages
 * - `uploads/` uploads of pictures and files, imported from `@/core/uploads`, since few screens need them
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

// The store
export {useAppDispatch, useAppSelector, useAppStore} from './hooks'
export type {RootState} from './state'
export {guard} from './guard'
export {randomId} from './randomId'

// The session
export * from './session/actions'
export {isSignIn} from './session/middleware'
export {getIsAuthenticated, getUser} from './session/slice'
export {handleAuthSuccess} from './session/routing'
export {LOGIN_METHODS_MP_PARAM_NAME} from './session/analyticsNames'
export {previousSessionError, isFromPreviousSession, watchUserChange, sessionOwner} from './session/owner'
export {sessionToken} from './session/token'
export {IN_REVIEW, useRefreshAccount} from './session/useRefreshAccount'

// Requests from sagas
export {fetchCMS, fetchEntity, fetchManually, fetchSimple, sagaFetch} from './requests/helpers'
export type {Outcome, SagaRequestOptions} from './requests/helpers'
export {isNetworkIssue, isSessionOver, isUnanswered, lackedSession} from './requests/failures'
export {readJson} from './requests/json'
export {sendOnceInSaga} from './requests/sendOnceInSaga'

// Requests from screens
export {getApi, postApi} from './requests/api'
export {apiReducerFactory} from './requests/apiReducerFactory'
export {pagesBy} from './requests/pages'
export {sendOnce} from './requests/sendOnce'
export {queryClient} from './requests/queryClient'
export {hasContent, updateCachedReply, useMutationWithError, useQueryWithError} from './requests/queryHooks'
export {useInfiniteCustom, useInfiniteQueryWithError} from './requests/listHooks'
export {uploadFileHook} from './requests/uploadFileHook'
export {getUploadAddresses, sendFile, UploadError, uploadFiles} from './requests/signedUploads'
export type {TempUploadUrl} from './requests/signedUploads'

// Diagnostics
export {BugReporter} from './tracking/BugReporter'
export {UniversalTracker} from './tracking/UniversalTracker'
export {usePageView} from './tracking/usePageView'

// Half-written forms
export {formDrafts} from './drafts/drafts'
export type {Draft} from './drafts/drafts'
export {useFormDraft} from './drafts/useFormDraft'

// Navigation
export * from './navigation/routes'
export {navigationRef, navigationService, navReset} from './navigation/service'
export {SupplierDeepLinkResolver, UniversialLinkResolver} from './navigation/links'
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
export {preloadScreen} from './navigation/preload'
export {NumberBadge} from './navigation/NumberBadge'

// Overlays and shell
export {clearSnackbar, triggerSnackbar} from './overlays/snackbarSlice'
export * from './overlays/warningSlice'
export {IntroductionPage} from './shell/IntroductionPage'
export {useOTAVersion} from './shell/useOTAVersion'
