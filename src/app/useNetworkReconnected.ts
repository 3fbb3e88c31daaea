import {useEffect, useEffectEvent} from 'react'
import {appState} from '@/platform/app-state'
import {device} from '@/platform/device'
import {network} from '@/platform/network'

/** Calls back when a lost connection is restored. The first result after a launch does not count. */
export function useNetworkReconnected(onReconnected: () => void) {
  const reconnected = useEffectEvent(onReconnected)
  useEffect(() => {
    let isReachable: boolean | null = null
    const update = (answer: boolean | null) => {
      if (answer === null) return
      const wasLost = isReachable === false
      isReachable = answer
      if (wasLost && answer) reconnected()
    }
    const check = () => network.isReachable().then(update, () => {})
    void check()
    const releases = [network.onChange(update)]
    // An iPhone does not report changes that happened while the app was in the background.
    if (device.os === 'ios')
      releases.push(
        appState.onChange(status => {
          if (status === 'active') void check()
        }),
      )
    return () => releases.forEach(release => release())
  }, [])
}
