import {useEffect} from 'react'
import {useOnTurnTrue} from '@/Component/hooks'
import {crash} from '@/platform/crash'
import {initializeEventPolling} from '@/core/actions/liveEvents'
import {useAppSelector, useAppStore} from '@/core/hooks'
import {queryClient} from '@/core/requests/queryClient'
import {validateToken} from '@/core/session/actions'
import {sessionToken} from '@/core/session/token'
import {initialSetup} from '@/core/shell/actions'
import {useNetworkReconnected} from './useNetworkReconnected'
import {useOTAVersion} from '@/core/shell/useOTAVersion'

/** Renders nothing. Repeats the start-up when a lost connection is restored, and clears the query cache on sign-out. */
export function AppMonitor() {
  const store = useAppStore()
  const isSignedIn = useAppSelector(state => state.auth.isAuthenticated)

  const version = useOTAVersion()
  useEffect(() => crash.setTag('codepush_version', version), [version])

  useNetworkReconnected(async () => {
    if (store.getState().app.requireResetUp) {
      store.dispatch(initialSetup())
      return
    }
    // Only reached if the connection returns before the first start-up.
    if (store.getState().auth.isAuthenticated) {
      store.dispatch(initializeEventPolling())
      return
    }
    const token = await sessionToken.read().catch(() => undefined)
    if (token && !store.getState().auth.isAuthenticated) store.dispatch(validateToken(token))
  })

  useOnTurnTrue(!isSignedIn, () => {
    if (store.getState().auth.loggingOut) queryClient.clear()
  })

  return null
}
