/**
 * What features may use of the app's core. The store, the registry and the root component are left out
 * on purpose: they know the features, so that a way back to them from here would close a circle.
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
export * from './app/actions'
export * from './session/actions'

// Navigation
export * from './navigation/routes'
export {navigationRef, navigationService, navReset} from './navigation/service'
export {SupplierDeepLinkResolver, UniversialLinkResolver} from './navigation/links'
export type {DeepLinkTarget} from './navigation/links'
export {checkIsVakoUrl, convertOss, getYoutubeId, openAddress} from './navigation/addresses'
export {defaultScreenOptions} from './navigation/options'
export {tabStack, useBottomNestedStackHook} from './navigation/tabs'
export {NumberBadge} from './navigation/NumberBadge'
export {BackButton} from './navigation/BackButton'
export {comingRoutes, ComingScreen} from './navigation/ComingScreen'

// Shell
export * from './overlays/warningSlice'
export {IntroductionPage} from './app/IntroductionPage'
export {useOTAVersion} from './app/useOTAVersion'
