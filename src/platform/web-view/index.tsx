import {useImperativeHandle, useRef, type Ref} from 'react'
import {WebView as PhoneWebView} from 'react-native-webview'
import {isWebAddress, schemeOf} from '../links/schemes'
import type {WebViewHandle, WebViewProps} from './types'

export function WebView({ref, ...props}: WebViewProps & {ref?: Ref<WebViewHandle>}) {
  const {source, style, title, scriptBeforeLoad, scriptAfterLoad, onMessage, onNavigation, shouldOpen} = props
  const view = useRef<PhoneWebView>(null)
  const isInline = 'html' in source

  useImperativeHandle(ref, () => ({
    goBack: () => view.current?.goBack(),
    reload: () => view.current?.reload(),
    runScript: script => view.current?.injectJavaScript(`${script};true`),
  }), [])

  return (
    <PhoneWebView
      ref={view}
      source={source}
      style={style}
      accessibilityLabel={title}
      injectedJavaScriptBeforeContentLoaded={scriptBeforeLoad && `${scriptBeforeLoad};true`}
      injectedJavaScript={scriptAfterLoad && `${scriptAfterLoad};true`}
      onMessage={({nativeEvent}) => onMessage?.({text: nativeEvent.data, pageUrl: isInline ? '' : nativeEvent.url})}
      onLoadStart={props.onLoadStart}
      onLoadEnd={props.onLoadEnd}
      onError={props.onError}
      onNavigationStateChange={({url, canGoBack, loading}) => onNavigation?.({url, canGoBack, loading})}
      // Pages go to pages; what else they ask for is the app's to decide.
      onShouldStartLoadWithRequest={({url}) =>
        (isWebAddress(url) || schemeOf(url) === 'about' || (isInline && schemeOf(url) === 'data')) && shouldOpen?.(url) !== false}
      originWhitelist={['*']}
      allowFileAccess={false}
      scrollEnabled={props.scrollEnabled}
      allowsBackForwardNavigationGestures
      domStorageEnabled
      sharedCookiesEnabled
    />
  )
}

export type * from './types'
