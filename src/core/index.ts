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
