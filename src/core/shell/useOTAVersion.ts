import {useEffect, useState} from 'react'
import {updates} from '@/platform/updates'

/** Label of the running over-the-air update: "0" without one, an empty string until it is known. */
export function useOTAVersion() {
  const [version, setVersion] = useState('')
  useEffect(() => {
    let isShown = true
    updates.running().then(
      update => isShown && setVersion((update?.label ?? '0').replaceAll('v', '')),
      () => {},
    )
    return () => {
      isShown = false
    }
  }, [])
  return version
}
