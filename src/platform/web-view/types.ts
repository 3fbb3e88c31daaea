import type {StyleProp, ViewStyle} from 'react-native'

export interface WebViewMessage {
  text: string
  /** URL of the page that sent it; empty for the app's own inline pages. */
  pageUrl: string
}
export interface WebViewHandle {
  goBack(): void
  reload(): void
  /** Gives the page the native focus, without which the keyboard does not open. */
  focus(): void
  /** Only for the app's own inline pages: a browser cannot run scripts in others. */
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
  /** The phone has discarded the page to free memory, as it may do in the background, and loads it again. */
  onRestart?: () => void
  onNavigation?: (state: {url: string; canGoBack: boolean; loading: boolean}) => void
  /** Return false to stop a page from opening. */
  shouldOpen?: (url: string) => boolean
  /** Called for links that leave the view: to a call, another app or a new window. By default the phone opens them. */
  onOutside?: (url: string) => void
  /** For a page to write in: the app may open the keyboard, and shows its own buttons above it. */
  takesText?: boolean
}
