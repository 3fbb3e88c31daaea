import {navigationService, navReset} from '../navigation/service'
import type {ResetRoute} from '../navigation/service'
import type {SignedInUser} from './actions'
import {formerUserScreens} from './owner'

/** The screen that a pro must complete first if the account is incomplete; links can't bypass it. */
export function requiredScreenOf({email, phone, phoneVerified, mustResetPassword, tempPassword}: SignedInUser) {
  const fields = [...(email ? [] : ['email']), ...(phone && phoneVerified ? [] : ['phone'])]
  if (fields.length > 0) return {name: 'UpdateProfile', params: {mode: 'update', methodFrom: 'validate', fields}}
  return mustResetPassword && tempPassword ? {name: 'ResetPassword'} : undefined
}

/** Opens the first screen after signing in, which depends on the state of the account. */
export function handleAuthSuccess(user: SignedInUser) {
  const hasFormerScreens = formerUserScreens.areOpen
  formerUserScreens.areOpen = false

  const requiredScreen = requiredScreenOf(user)
  if (requiredScreen)
    return navReset({index: 1, routes: [{name: 'Supplier'}, {name: 'LoginRoute', state: {routes: [requiredScreen]}}]})
  const open = navigationService.getRootState()?.routes ?? []
  const signIn = open.findIndex(({name}) => name === 'LoginRoute')
  const home = user.firstTimeLogin ? 'CreateProfileInstruction' : 'Supplier'
  // Signing in again while creating the first profile leads back there, although it is no longer the first login.
  const isAtHome = open[0]?.name === home || (signIn > 1 && open[0]?.name === 'CreateProfileInstruction')
  if (hasFormerScreens || !isAtHome) navReset({index: 0, routes: [{name: home}]})
  // If the sign-in lay above other screens, the pro returns to those.
  else if (signIn > 0) navReset({index: signIn - 1, routes: open.slice(0, signIn) as ResetRoute[]})
}
