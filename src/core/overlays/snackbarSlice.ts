import type {Action} from 'redux'
import type {Displayable} from '@/Component/displayable'

export const TRIGGER_SNACKBAR = 'TRIGGER_SNACKBAR'
export const CLEAR_SNACKBAR = 'CLEAR_SNACKBAR'

export type SnackbarType = 'normal' | 'success' | 'error'

interface SnackbarMessage {
  message?: Displayable | null
  /** Runs when the bar closes, by itself or by its close button, but not if a newer message replaces this one. */
  callback?: (() => void) | null
  hideCloseButton?: boolean
  /** The screen has the tab bar, so the message is placed above it. */
  bottomNavIsVisible?: boolean
  /** Distance from the bottom on a screen without the tab bar. */
  bottomPosition?: number | null
  /** Shown by the sheet that is open, not by the global bar. */
  inModal?: boolean
  type?: SnackbarType
}
export interface SnackbarState extends SnackbarMessage {
  showSnackbar: boolean
}

export const triggerSnackbar = (
  message?: Displayable | null,
  callback?: (() => void) | null,
  hideCloseButton = false,
  bottomNavIsVisible = true,
  bottomPosition?: number | null,
  inModal = false,
  type: SnackbarType = 'normal',
) =>
  ({
    type: TRIGGER_SNACKBAR,
    payload: {message, callback, hideCloseButton, bottomNavIsVisible, bottomPosition, inModal, type},
  }) as const

export const clearSnackbar = () => ({type: CLEAR_SNACKBAR}) as const

export const initialState: SnackbarState = {
  showSnackbar: false,
  message: undefined,
  hideCloseButton: false,
  bottomNavIsVisible: true,
  inModal: false,
  type: 'normal',
}

/** The message on display. A newer one replaces it at once, and closes when the first one would have closed. */
export function inAppMessageReducer(
  state: SnackbarState = initialState,
  action: Action & {payload?: unknown},
): SnackbarState {
  switch (action.type) {
    case TRIGGER_SNACKBAR:
      return {...state, ...(action.payload as SnackbarMessage), showSnackbar: true}
    case CLEAR_SNACKBAR:
      return initialState
    default:
      return state
  }
}
