import {navigationService, navReset} from '../navigation/service'
import type {ResetRoute} from '../navigation/service'
import type {SignedInUser} from './actions'
import {formerUserScreens} from './owner'

/** What the owner of an account has to do before anything else, and no link leads past. */
export function dutyOf({email, phone, phoneVerified, mustResetPassword, tempPassword}: SignedInUser) {
  const fields = [...(email ? [] : ['email']), ...(phone && phoneVerified ? [] : ['phone'])]
  if (fields.length > 0) return {name: 'UpdateProfile', params: {mode: 'update', methodFrom: 'validate', fields}}
  return mustResetPassword && tempPassword ? {name: 'ResetPassword'} : undefined
}

/** Sends a signed-in person to the first screen that the state of the account asks for. */
export function handleAuthSuccess(user: SignedInUser) {
  const isOthersHome = formerUserScreens.areOpen
  formerUserScreens.areOpen = false

  const duty = dutyOf(user)
  if (duty) return navReset({index: 1, routes: [{name: 'Supplier'}, {name: 'LoginRoute', state: {routes: [duty]}}]})
  const open = navigationService.getRootState()?.routes ?? []
  const signIn = open.findIndex(({name}) => name === 'LoginRoute')
  const home = user.firstTimeLogin ? 'CreateProfileInstruction' : 'Supplier'
  // A second sign-in finds the first profile half-written, and is no longer the first.
  const isAtHome = open[0]?.name === home || (signIn > 1 && open[0]?.name === 'CreateProfileInstruction')
  if (isOthersHome || !isAtHome) navReset({index: 0, routes: [{name: home}]})
  // Whoever signed in on the way to something goes on with it.
  else if (signIn > 0) navReset({index: signIn - 1, routes: open.slice(0, signIn) as ResetRoute[]})
}
