import type {WebViewMessage} from './types'

/** The page that the frame shows now; a browser tells it for pages of our own origin only. */
export const addressIn = (frame: Window | null | undefined): string | null => {
  try {
    return frame?.location.href ?? null
  } catch {
    // A foreign page keeps its address to itself.
    return null
  }
}

/** Anyone may post to the app's window; only the page in the frame is heard. */
export const frameMessage = (
  event: Pick<MessageEvent<unknown>, 'source' | 'origin' | 'data'>,
  frame: Window | null | undefined,
  isInline: boolean,
): WebViewMessage | null => {
  if (!frame || event.source !== frame || typeof event.data !== 'string') return null
  if (isInline) return {text: event.data, pageUrl: ''}
  const address = event.origin === window.location.origin ? addressIn(frame) : null
  return {text: event.data, pageUrl: address ?? `${event.origin}/`}
}
