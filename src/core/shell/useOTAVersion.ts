import {useEffect, useState} from 'react'
import {updates} from '@/platform/updates'

/** Label of the script update that runs, "0" without one, the empty text until it is known. */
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
