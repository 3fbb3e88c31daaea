import {useEffect, useEffectEvent, useImperativeHandle, useRef, useState, type Ref} from 'react'
import createElement from 'react-native-web/dist/exports/createElement'
import {isWebAddress} from '../links/schemes'
import {addressIn, frameMessage} from './frameMessage'
import {inlinePage} from './inlinePage'
import type {WebViewHandle, WebViewProps} from './types'

/** An iframe. External pages are shown as they are; only the app's own inline pages can run its scripts. */
export function WebView({ref, ...props}: WebViewProps & {ref?: Ref<WebViewHandle>}) {
  const {source, style, title, scriptAfterLoad, shouldOpen} = props
  const frame = useRef<HTMLIFrameElement>(null)
  const steps = useRef({depth: 0, isGoingBack: false, isFirst: true})
  const [round, setRound] = useState(0)

  const uri = 'uri' in source ? source.uri : undefined
  const html =
    'html' in source ? inlinePage({html: source.html, baseUrl: source.baseUrl, after: scriptAfterLoad}) : undefined
  const isRefused = uri !== undefined && (!isWebAddress(uri) || shouldOpen?.(uri) === false)

  const latestProps = useEffectEvent(() => props)

  useEffect(() => {
    const onMessage = (event: MessageEvent<unknown>) => {
      const message = frameMessage(event, frame.current?.contentWindow, 'html' in latestProps().source)
      if (message) latestProps().onMessage?.(message)
    }
    window.addEventListener('message', onMessage)
    return () => window.removeEventListener('message', onMessage)
  }, [])

  useEffect(() => {
    steps.current = {depth: 0, isGoingBack: false, isFirst: true}
    if (isRefused) {
      latestProps().onError?.()
      return
    }
    latestProps().onNavigation?.({url: uri ?? '', canGoBack: false, loading: true})
  }, [uri, html, round, isRefused])

  useImperativeHandle(
    ref,
    () => ({
      goBack: () => {
        // Goes back even if no load was counted: the caller may know of steps that the page has made without loading.
        steps.current.isGoingBack = steps.current.depth > 0
        window.history.back()
      },
      reload: () => setRound(count => count + 1),
      focus: () => frame.current?.focus(),
      runScript: script => frame.current?.contentWindow?.postMessage({run: script}, '*'),
    }),
    [],
  )

  const onLoad = () => {
    const state = steps.current
    if (state.isGoingBack) state.depth--
    else if (!state.isFirst) state.depth++
    state.isGoingBack = state.isFirst = false
    props.onLoadEnd?.()
    props.onNavigation?.({
      url: addressIn(frame.current?.contentWindow) ?? uri ?? '',
      canGoBack: state.depth > 0,
      loading: false,
    })
  }

  if (isRefused) return null
  return createElement('iframe', {
    // A new frame for each URL adds nothing to the browser's history.
    key: `${round} ${uri ?? html}`,
    ref: frame,
    title,
    src: uri,
    srcDoc: html,
    // No frame may replace the app's page. Inline pages have no access to the app's storage and cookies.
    sandbox: `allow-scripts allow-forms allow-popups allow-popups-to-escape-sandbox${html === undefined ? ' allow-same-origin' : ''}`,
    allow: 'fullscreen',
    onLoad,
    style: [{borderWidth: 0, flex: 1, width: '100%', backgroundColor: 'white'}, style],
  })
}

export type * from './types'
