import {navigationService, navReset} from '../navigation/service'
import type {ResetRoute} from '../navigation/service'
import type {SignedInUser} from './actions'
import {previousUserScreens} from './owner'

/** The screen that a pro must complete first if the account is incomplete; links can't bypass it. */
export function requiredScreenOf({email, phone, phoneVerified, mustResetPassword, tempPassword}: SignedInUser) {
  const fields = [...(email ? [] : ['email']), ...(phone && phoneVerified ? [] : ['phone'])]
  if (fields.length > 0) return {name: 'UpdateProfile', params: {mode: 'update', methodFrom: 'validate', fields}}
  return mustResetPassword && tempPassword ? {name: 'ResetPassword'} : undefined
}

/** Opens the first screen after signing in, which depends on the state of the account. */
export function handleAuthSuccess(user: SignedInUser) {
  const mustReplaceScreens = previousUserScreens.areOpen
  previousUserScreens.areOpen = false

  const requiredScreen = requiredScreenOf(user)
  if (requiredScreen)
    return navReset({index: 1, routes: [{name: 'Supplier'}, {name: 'LoginRoute', state: {routes: [requiredScreen]}}]})
  const openRoutes = navigationService.getRootState()?.routes ?? []
  const signInIndex = openRoutes.findIndex(({name}) => name === 'LoginRoute')
  const home = user.firstTimeLogin ? 'CreateProfileInstruction' : 'Supplier'
  // Signing in again while creating the first profile leads back there, although it is no longer the first login.
  const firstRoute = openRoutes[0]?.name
  const isAtHome = firstRoute === home || (signInIndex > 1 && firstRoute === 'CreateProfileInstruction')
  if (mustReplaceScreens || !isAtHome) {
    navReset({index: 0, routes: [{name: home}]})
  } else if (signInIndex > 0) {
    // The sign-in was open above other screens, and the pro returns to those.
    navReset({index: signInIndex - 1, routes: openRoutes.slice(0, signInIndex) as ResetRoute[]})
  }
}
