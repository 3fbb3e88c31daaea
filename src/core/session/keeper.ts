import type {Middleware} from 'redux'
import {facebookEvents} from '@/platform/analytics'
import {push} from '@/platform/push'
import {triggerError} from '../actions/modalError'
import type {Action} from '../actions/requestTypes'
import {queryClient} from '../requests/queryClient'
import {BugReporter} from '../tracking/BugReporter'
import {UniversalTracker} from '../tracking/UniversalTracker'
import {
  APPLE_LOGIN,
  FACEBOOK_OAUTH_LOGIN,
  GOOGLE_LOGIN,
  LINE_OAUTH_LOGIN,
  REGISTER,
  REGISTER_SUPPLIER,
  REVALIDATE_TOKEN,
  SIGNIN,
  UPGRADE_TO_SUPPLIER,
  VALIDATE_TOKEN,
} from './actions'
import type {SignedInUser} from './actions'
import {formerUserScreens, NEW_USER, refusedSession, sessionOwner} from './owner'
import type {AuthState} from './slice'
import {sessionToken} from './token'

const SIGN_IN_SUCCESSES: readonly string[] = [
  SIGNIN,
  REGISTER,
  REGISTER_SUPPLIER,
  VALIDATE_TOKEN,
  UPGRADE_TO_SUPPLIER,
  FACEBOOK_OAUTH_LOGIN,
  LINE_OAUTH_LOGIN,
  APPLE_LOGIN,
  GOOGLE_LOGIN,
].map(types => types.SUCCESS)
export const isSignIn = ({type}: {type: string}) => SIGN_IN_SUCCESSES.includes(type)

const leavesFacebook = ({type}: Action) =>
  [SIGNIN, REGISTER, REGISTER_SUPPLIER, LINE_OAUTH_LOGIN].some(({FAILURE}) => type === FAILURE)

/** Nothing that the phone's services do may keep somebody from signing in. */
export function attempt(run: () => unknown) {
  try {
    Promise.resolve(run()).catch(BugReporter.logError)
  } catch (error) {
    BugReporter.logError(error)
  }
}

/** Tells the phone's services who is here, and keeps the token for the next start. */
function handleLoginSuccess({userId, nftoken}: SignedInUser) {
  if (userId) {
    attempt(() => push.addTag('userId', userId))
    attempt(() => push.logIn(userId))
    attempt(() => UniversalTracker.setUser(userId))
    attempt(() => BugReporter.setUser(userId))
  }
  if (nftoken) attempt(() => sessionToken.write(nftoken))
}

/**
 * Stands beside the session's slice: does in the same dispatch what has to happen as somebody signs in,
 * and keeps one person's data and replies from the next.
 */
export const sessionKeeper: Middleware<object, {auth: AuthState}> = store => {
  /** Whose data the slices may hold, also after that person has left. */
  let dataOf: string | undefined

  refusedSession.tell = (token, error) => {
    if (store.getState().auth.user.nftoken !== token) return
    store.dispatch({type: VALIDATE_TOKEN.FAILURE, error})
    // Whoever asked, and however quietly: all other requests will fail from now on.
    store.dispatch(triggerError(error))
  }

  return next => unknownAction => {
    const action = unknownAction as Action
    const hasSignedIn = isSignIn(action)

    if (hasSignedIn || action.type === REVALIDATE_TOKEN.SUCCESS) {
      const user = (action.result?.data ?? {}) as SignedInUser
      if (user.userId && dataOf && dataOf !== user.userId) {
        sessionOwner.set(user.userId)
        next({type: NEW_USER})
        queryClient.clear()
        formerUserScreens.areOpen = true
      }
      if (hasSignedIn) handleLoginSuccess(user)
    } else if (leavesFacebook(action)) {
      attempt(() => facebookEvents.signOut())
    }

    const result = next(action)
    const {userId} = store.getState().auth.user
    sessionOwner.set(userId)
    dataOf = userId || dataOf
    return result
  }
}
