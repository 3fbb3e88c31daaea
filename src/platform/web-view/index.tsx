import {useEffect, useEffectEvent, useImperativeHandle, useRef, useState, type Ref} from 'react'
import {WebView as PhoneWebView} from 'react-native-webview'
import {device} from '../device'
import {links} from '../links'
import {isWebAddress, schemeOf} from '../links/schemes'
import type {WebViewHandle, WebViewProps} from './types'

/** Video pages refuse requests without a referrer. Apps send their id as one. */
const headers = {Referer: `https://${device.bundleId}`}

/** For phone calls, mail and other apps. `links` refuses unsafe URLs. */
const openOutside = (url: string) =>
  void links.open(url).catch(() => {
    // The page's link may need an app that this phone does not have.
  })

/** Phones sometimes discard a page to free memory, and it is loaded again. A page that ends more often is broken. */
const MAX_RESTARTS = 3

// The app shows its own loading and error states.
const renderNothing = () => <></>

export function WebView({ref, ...props}: WebViewProps & {ref?: Ref<WebViewHandle>}) {
  const {source, style, title, scriptAfterLoad, onMessage, onNavigation, shouldOpen} = props
  const {onOutside = openOutside} = props
  const view = useRef<PhoneWebView>(null)
  const isInline = 'html' in source
  // Android does not call `onShouldStartLoadWithRequest` for the first page.
  const isRefused = !isInline && !isWebAddress(source.uri)
  const reportRefusal = useEffectEvent(() => props.onError?.())
  useEffect(() => {
    if (isRefused) reportRefusal()
  }, [isRefused])

  /** Web pages open in this view. Other URLs are passed to the phone, unless they come from a frame in the page. */
  const mayLoad = (url: string, isTopFrame: boolean) => {
    if (isWebAddress(url)) return shouldOpen?.(url) !== false
    if (schemeOf(url) === 'about' || (isInline && schemeOf(url) === 'data')) return true
    if (isTopFrame) onOutside(url)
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

  // Part of the view's key: on Android a view cannot be used again after its page has ended.
  const [round, setRound] = useState(0)
  // The app's own pages are always loaded again: they don't crash by themselves, and the pro may be writing in one.
  const isBroken = (rounds: number) => !isInline && rounds > MAX_RESTARTS
  const restart = () => {
    setRound(round + 1)
    props.onRestart?.()
    if (isBroken(round + 1)) props.onError?.()
  }

  if (isRefused || isBroken(round)) return null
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
      // Android does not set `isTopFrame`. Its requests count as those of the whole page.
      onShouldStartLoadWithRequest={({url, isTopFrame}) => mayLoad(url, isTopFrame !== false)}
      onOpenWindow={({nativeEvent}) => onOutside(nativeEvent.targetUrl)}
      originWhitelist={['*']}
      allowFileAccess={false}
      keyboardDisplayRequiresUserAction={!props.takesText}
      hideKeyboardAccessoryView={props.takesText}
      renderLoading={renderNothing}
      renderError={renderNothing}
      allowsFullscreenVideo
      allowsInlineMediaPlayback
      domStorageEnabled
      sharedCookiesEnabled
    />
  )
}

export type * from './types'
