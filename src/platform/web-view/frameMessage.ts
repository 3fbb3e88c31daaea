import type {WebViewMessage} from './types'

/** URL of the page in the frame; null for a page of another origin, whose URL browsers do not reveal. */
export const addressIn = (frame: Window | null | undefined): string | null => {
  try {
    return frame?.location.href ?? null
  } catch {
    return null
  }
}

/** Any page may post messages to the app's window; only those from the frame count. */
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
