import type {StyleProp, ViewStyle} from 'react-native'

export interface WebViewMessage {
  text: string
  /** Address of the page that sent it; the empty text for the app's own inline pages. */
  pageUrl: string
}
export interface WebViewHandle {
  goBack(): void
  reload(): void
  /** Gives the page the keyboard. */
  focus(): void
  /** Runs in the app's own inline pages; a browser cannot reach into foreign ones. */
  runScript(script: string): void
}
export interface WebViewProps {
  source: {uri: string} | {html: string; baseUrl?: string}
  style?: StyleProp<ViewStyle>
  /** Read by screen readers as the frame's title. */
  title: string
  scriptAfterLoad?: string
  onMessage?: (message: WebViewMessage) => void
  onLoadEnd?: () => void
  onError?: () => void
  /** The phone has taken the page's memory, as it does in the background; the page begins anew. */
  onRestart?: () => void
  onNavigation?: (state: {url: string; canGoBack: boolean; loading: boolean}) => void
  /** False stops the page change. */
  shouldOpen?: (url: string) => boolean
  /** A page leads out of the view: to a call, another app, a window of its own. Left out, the phone opens the address. */
  onOutside?: (url: string) => void
  /** A page to write in: the app may raise the keyboard for it, and shows its own buttons above. */
  takesText?: boolean
}
/** Exported as `WebView`, with a ref to `WebViewHandle`. */
