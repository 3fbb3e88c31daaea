import {useEffect, useEffectEvent, useImperativeHandle, useRef, useState, type Ref} from 'react'
import {WebView as PhoneWebView} from 'react-native-webview'
import {device} from '../device'
import {links} from '../links'
import {isWebAddress, schemeOf} from '../links/schemes'
import type {WebViewHandle, WebViewProps} from './types'

/** Video pages refuse whoever does not say where he comes from; apps give their id for it. */
const headers = {Referer: `https://${device.bundleId}`}

/** Calls, mail and other apps, by the one road out of the app. */
const openOutside = (url: string) =>
  void links.open(url).catch(() => {
    // A page may ask for an app that this phone does not have.
  })

/** A phone takes a page's memory now and then. A page that ends more often does so by itself, and would go on for ever. */
const MOST_RESTARTS = 3

// The app shows its own signs for waiting and failure.
const nothing = () => <></>

export function WebView({ref, ...props}: WebViewProps & {ref?: Ref<WebViewHandle>}) {
  const {source, style, title, scriptAfterLoad, onMessage, onNavigation, shouldOpen} = props
  const {onOutside = openOutside} = props
  const view = useRef<PhoneWebView>(null)
  const isInline = 'html' in source
  // Android asks nobody about the first page.
  const isRefused = !isInline && !isWebAddress(source.uri)
  const tellRefusal = useEffectEvent(() => props.onError?.())
  useEffect(() => {
    if (isRefused) tellRefusal()
  }, [isRefused])

  /** Pages lead to pages here; where else they lead is the phone's to open, once the page itself asks for it. */
  const mayLoad = (url: string, isWholePage: boolean) => {
    if (isWebAddress(url)) return shouldOpen?.(url) !== false
    if (schemeOf(url) === 'about' || (isInline && schemeOf(url) === 'data')) return true
    if (isWholePage) onOutside(url)
    return false
  }

  useImperativeHandle(
    ref,
    () => ({
      goBack: () => view.current?.goBack(),
      reload: () => (view.current ? view.current.reload() : setRound(0)),
      focus: () => view.current?.requestFocus(),
      runScript: script => view.current?.injectJavaScript(`${script};true`),
    }),
    [],
  )

  // On Android the view is lost together with its page.
  const [round, setRound] = useState(0)
  // Our own pages are sound, and somebody may be writing there.
  const hasEnded = (rounds: number) => !isInline && rounds > MOST_RESTARTS
  const restart = () => {
    setRound(round + 1)
    props.onRestart?.()
    if (hasEnded(round + 1)) props.onError?.()
  }

  if (isRefused || hasEnded(round)) return null
  return (
    <PhoneWebView
      key={round}
      ref={view}
      source={isInline ? source : {...source, headers}}
      style={style}
      accessibilityLabel={title}
      injectedJavaScript={scriptAfterLoad && `${scriptAfterLoad};true`}
      onMessage={({nativeEvent}) => onMessage?.({text: nativeEvent.data, pageUrl: isInline ? '' : nativeEvent.url})}
      onLoadEnd={props.onLoadEnd}
      onError={props.onError}
      onContentProcessDidTerminate={restart}
      onRenderProcessGone={restart}
      onNavigationStateChange={({url, canGoBack, loading}) => onNavigation?.({url, canGoBack, loading})}
      // Android asks about whole pages alone, and does not say that they are.
      onShouldStartLoadWithRequest={({url, isTopFrame}) => mayLoad(url, isTopFrame !== false)}
      onOpenWindow={({nativeEvent}) => onOutside(nativeEvent.targetUrl)}
      originWhitelist={['*']}
      allowFileAccess={false}
      keyboardDisplayRequiresUserAction={!props.takesText}
      hideKeyboardAccessoryView={props.takesText}
      renderLoading={nothing}
      renderError={nothing}
      allowsFullscreenVideo
      allowsInlineMediaPlayback
      domStorageEnabled
      sharedCookiesEnabled
    />
  )
}

export type * from './types'
