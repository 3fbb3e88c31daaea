import {CLEAR_PHOTO, DISABLE_KEYBOARD_SPACER, UPLOAD_PHOTO} from '@/core'
import type {Action, ErrorRecord} from '@/core'

declare module '@/core/state' {
  interface RootState {
    utility: UtilityState
  }
}

interface UtilityState {
  photoUploading: boolean
  photoUploaded: boolean
  /** URLs of the uploaded files. */
  resultUrl: string[]
  error?: ErrorRecord
  /** Set while a quote's chat is open, which makes room for the keyboard itself. Nothing reads it at present. */
  disableKeyboardSpacer: boolean
}

const noPhoto = {photoUploading: false, photoUploaded: false, resultUrl: [], error: {}}
const initial: UtilityState = {...noPhoto, disableKeyboardSpacer: false}

/** The upload service sometimes wraps its reply twice: `data` is then another reply, as JSON text. */
function addressesIn(data: unknown): string[] {
  if (Array.isArray(data)) return data as string[]
  if (typeof data !== 'string') return []
  try {
    return addressesIn((JSON.parse(data) as {data?: unknown} | null)?.data)
  } catch {
    return []
  }
}

export function utilityReducer(state: UtilityState = initial, action: Action): UtilityState {
  switch (action.type) {
    case UPLOAD_PHOTO.REQUEST:
      return {...state, ...noPhoto, photoUploading: true}
    case UPLOAD_PHOTO.SUCCESS:
      return {...state, photoUploading: false, photoUploaded: true, resultUrl: addressesIn(action.result?.data)}
    case UPLOAD_PHOTO.FAILURE:
      return {...state, photoUploading: false, error: action.error}
    case CLEAR_PHOTO:
      return {...state, ...noPhoto}
    case DISABLE_KEYBOARD_SPACER:
      return {...state, disableKeyboardSpacer: action.state as boolean}
    default:
      return state
  }
}
