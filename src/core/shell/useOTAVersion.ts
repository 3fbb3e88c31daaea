import {useEffect, useState} from 'react'
import {updates} from '@/platform/updates'

/** Label of the running over-the-air update: "0" without one, an empty string until it has been read. */
export function useOTAVersion() {
  const [version, setVersion] = useState('')
  useEffect(() => {
    let isMounted = true
    updates.running().then(
      update => isMounted && setVersion((update?.label ?? '0').replaceAll('v', '')),
      () => {},
    )
    return () => {
      isMounted = false
    }
  }, [])
  return version
}
