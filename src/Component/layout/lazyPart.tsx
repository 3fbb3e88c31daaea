import {useEffect, useState} from 'react'
import type {ComponentType} from 'react'

const Nothing = () => null

/**
 * A part of the app whose code is fetched when it is first drawn:
 * `lazyPart(() => import('../pictures/ImageViewer').then(m => m.ImageViewer))`
 *
 * React's own `lazy` would keep even code that is there already from sight for 300 ms.
 */
export function lazyPart<Props extends object>(
  load: () => Promise<ComponentType<Props>>,
  Waiting: ComponentType = Nothing,
) {
  let fetched: ComponentType<Props> | undefined
  const fetchPart = async () => (fetched ??= await load())

  function LazyPart(props: Props) {
    const [Part, setPart] = useState(() => fetched)
    const [failure, setFailure] = useState<{error: unknown}>()
    useEffect(() => {
      if (!Part)
        fetchPart().then(
          found => setPart(() => found),
          error => setFailure({error}),
        )
    }, [Part])
    // The screen around it says so.
    if (failure) throw failure.error
    return Part ? <Part {...props} /> : <Waiting />
  }

  /** Fetches what will be needed soon; a failure shows only when it is drawn. */
  const preload = () => void fetchPart().catch(() => {})
  return Object.assign(LazyPart, {preload})
}
