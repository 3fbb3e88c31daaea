import type {Middleware} from 'redux'
import {facebookEvents} from '@/platform/analytics'
import {push} from '@/platform/push'
import {triggerError} from '../actions/modalError'
import type {Action} from '../actions/requestTypes'
import {lackedSession} from '../requests/failures'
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
import {endedSession, previousUserScreens, NEW_USER, sessionOwner} from './owner'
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

const signsOutOfFacebook = ({type}: Action) =>
  [SIGNIN, REGISTER, REGISTER_SUPPLIER, LINE_OAUTH_LOGIN].some(({FAILURE}) => type === FAILURE)

/** Runs a side task whose errors are only reported, so that they can't prevent signing in or out. */
export function attempt(run: () => unknown) {
  try {
    Promise.resolve(run()).catch(BugReporter.logError)
  } catch (error) {
    BugReporter.logError(error)
  }
}

/** Identifies the user to push, analytics and crash reports, and stores the token for the next start. */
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
 * Middleware for the side effects of signing in, which have to happen in the same dispatch. When another user signs in,
 * it first clears the previous user's data from the store and the query cache.
 */
export const sessionMiddleware: Middleware<object, {auth: AuthState}> = store => {
  /** The user whose data the store may contain, even after signing out. */
  let dataOf: string | undefined

  endedSession.report = (token, error) => {
    if (store.getState().auth.user.nftoken !== token) return
    store.dispatch({type: VALIDATE_TOKEN.FAILURE, error})
    // Shown even for silent requests, because from now on all others fail as well.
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
        previousUserScreens.areOpen = true
      }
      if (hasSignedIn) handleLoginSuccess(user)
    } else if (signsOutOfFacebook(action)) {
      attempt(() => facebookEvents.signOut())
    }

    const result = next(action)
    const {userId} = store.getState().auth.user
    sessionOwner.set(userId)
    dataOf = userId || dataOf
    if (hasSignedIn)
      void queryClient.refetchQueries({type: 'active', predicate: ({state}) => lackedSession(state.error)})
    return result
  }
}
