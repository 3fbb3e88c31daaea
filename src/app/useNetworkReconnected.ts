import {useEffect, useEffectEvent} from 'react'
import {appState} from '@/platform/app-state'
import {device} from '@/platform/device'
import {network} from '@/platform/network'

/** Calls back when a lost connection is there again; not when a start finds out that there is one. */
export function useNetworkReconnected(onReconnected: () => void) {
  const reconnected = useEffectEvent(onReconnected)
  useEffect(() => {
    let isReachable: boolean | null = null
    const learn = (answer: boolean | null) => {
      if (answer === null) return
      const wasLost = isReachable === false
      isReachable = answer
      if (wasLost && answer) reconnected()
    }
    const ask = () => network.isReachable().then(learn, () => {})
    void ask()
    const releases = [network.onChange(learn)]
    // An iPhone does not tell what changed while the app slept.
    if (device.os === 'ios')
      releases.push(
        appState.onChange(status => {
          if (status === 'active') void ask()
        }),
      )
    return () => releases.forEach(release => release())
  }, [])
}
