import {useEffect} from 'react'
import {useStore} from 'react-redux'
import {useTurnsTrue} from '@/Component/hooks'
import {crash} from '@/platform/crash'
import {initializeEventPolling} from '@/core/actions/liveEvents'
import {useAppSelector} from '@/core/hooks'
import type {RootState} from '@/core/state'
import {queryClient} from '@/core/requests/queryClient'
import {validateToken} from '@/core/session/actions'
import {sessionToken} from '@/core/session/token'
import {initialSetup} from '@/core/shell/actions'
import {useNetworkReconnected} from './useNetworkReconnected'
import {useOTAVersion} from '@/core/shell/useOTAVersion'

/** Draws nothing. Brings the session and its live events back after a lost connection, and clears what a signed-out person saw. */
export function AppMonitor() {
  const store = useStore<RootState>()
  const isSignedIn = useAppSelector(state => state.auth.isAuthenticated)

  const version = useOTAVersion()
  useEffect(() => crash.setTag('codepush_version', version), [version])

  useNetworkReconnected(async () => {
    if (store.getState().app.requireResetUp) {
      store.dispatch(initialSetup())
      return
    }
    if (store.getState().auth.isAuthenticated) {
      store.dispatch(initializeEventPolling())
      return
    }
    const token = await sessionToken.read().catch(() => undefined)
    if (token && !store.getState().auth.isAuthenticated) store.dispatch(validateToken(token))
  })

  useTurnsTrue(!isSignedIn, () => {
    if (store.getState().auth.loggingOut) queryClient.clear()
  })

  return null
}
