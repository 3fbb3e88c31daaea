import {phone} from '../browser/phone'
import type {Share} from './types'

export const share: Share = async content => {
  phone.opened.push(`share:${content.url ?? content.message ?? ''}`)
  // Closing the sheet without a choice is not an error.
  if (phone.opensPages && navigator.share) {
    await navigator.share({title: content.title, text: content.message, url: content.url}).catch((error: unknown) => {
      if (!(error instanceof DOMException && error.name === 'AbortError')) throw error
    })
  } else
    await navigator.clipboard?.writeText([content.message, content.url].filter(Boolean).join('\n')).catch(() => {
      // Without permission to use the clipboard, the URL is at least recorded above.
    })
}

export type * from './types'
