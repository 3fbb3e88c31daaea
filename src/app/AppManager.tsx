import {useEffect, useEffectEvent} from 'react'
import {appState} from '@/platform/app-state'
import {network} from '@/platform/network'
import {getUserPendingActions} from '@/core/actions/userAction'
import {useAppSelector, useAppStore} from '@/core/hooks'
import {revalidateToken} from '@/core/session/actions'
import {IN_REVIEW} from '@/core/session/useRefreshAccount'

/**
 * Renders nothing. Fetches the pro's pending actions after signing in and whenever the pro returns to the app, but not
 * at launch. On a return it also re-fetches the account if the pro's identity documents are under review.
 */
export function AppManager() {
  const store = useAppStore()
  const isSignedIn = useAppSelector(state => state.auth.isAuthenticated)

  const fetchPendingActions = useEffectEvent(async () => {
    const canFetch = () => {
      const {auth, userAction} = store.getState()
      return auth.isAuthenticated && !userAction.fetchingPendingActions
    }
    if (!canFetch() || (await network.isReachable()) === false) return
    // The pro may have signed out during the check.
    if (canFetch()) store.dispatch(getUserPendingActions())
  })

  useEffect(() => {
    let status = 'active'
    return appState.onChange(next => {
      if (status !== 'active' && next === 'active') {
        void fetchPendingActions()
        if (store.getState().auth.user.realNameVerifyStatus === IN_REVIEW) store.dispatch(revalidateToken())
      }
      status = next
    })
  }, [store])

  useEffect(() => {
    if (isSignedIn && store.getState().app.setupInitialized) void fetchPendingActions()
  }, [isSignedIn, store])

  return null
}
