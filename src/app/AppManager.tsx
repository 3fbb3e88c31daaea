import {useEffect, useEffectEvent} from 'react'
import {useStore} from 'react-redux'
import {appState} from '@/platform/app-state'
import {network} from '@/platform/network'
import {getUserPendingActions} from '@/core/actions/userAction'
import {useAppSelector} from '@/core/hooks'
import {revalidateToken} from '@/core/session/actions'
import {IN_REVIEW} from '@/core/session/useRefreshAccount'
import type {RootState} from '@/core/state'

/** Draws nothing. Asks what the marketplace wants from the pro, after signing in and on coming back to the app; then also what became of the papers. */
export function AppManager() {
  const store = useStore<RootState>()
  const isSignedIn = useAppSelector(state => state.auth.isAuthenticated)

  const ask = useEffectEvent(async () => {
    const canAsk = () => {
      const {auth, userAction} = store.getState()
      return auth.isAuthenticated && !userAction.fetchingPendingActions
    }
    if (canAsk() && (await network.isReachable()) !== false && canAsk()) store.dispatch(getUserPendingActions())
  })

  useEffect(() => {
    let status = 'active'
    return appState.onChange(next => {
      if (status !== 'active' && next === 'active') {
        void ask()
        if (store.getState().auth.user.realNameVerifyStatus === IN_REVIEW) store.dispatch(revalidateToken())
      }
      status = next
    })
  }, [store])

  useEffect(() => {
    if (isSignedIn && store.getState().app.setupInitialized) void ask()
  }, [isSignedIn, store])

  return null
}
