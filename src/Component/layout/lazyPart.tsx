import {useEffect, useState} from 'react'
import type {ComponentType} from 'react'

const Nothing = () => null

/**
 * A component whose code is loaded when it first renders:
 * `lazyPart(() => import('../pictures/ImageViewer').then(m => m.ImageViewer))`
 *
 * With React's own `lazy`, even code that is already loaded would appear 300 ms late.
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
    // The error boundary of the surrounding screen handles it.
    if (failure) throw failure.error
    return Part ? <Part {...props} /> : <Waiting />
  }

  /**
   * Loads the code in advance, usually when the screen around the component appears. A browser that is offline by the
   * time the component renders can't load it: an error then replaces the screen, and what was typed there is lost.
   * If loading fails, the component tries again when it renders.
   */
  const preload = () => void fetchPart().catch(() => {})
  return Object.assign(LazyPart, {preload})
}
