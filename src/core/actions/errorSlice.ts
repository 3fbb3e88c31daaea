import {isOfFormerSession} from '../session/owner'
import {CLEAR_MODAL_ERROR, TRIGGER_MODAL_ERROR, TRIGGER_MODAL_FB_ERROR} from './modalError'
import type {Action, ShownError} from './requestTypes'

export interface ErrorState {
  showError: boolean
  error: ShownError
  /** Runs once after the person has closed the dialog. */
  callback?: () => void
  showFbPopup?: boolean
}

const initialState: ErrorState = {showError: false, error: {}}

/** What the app's one error dialog shows. */
export function errorReducer(state: ErrorState = initialState, action: Action): ErrorState {
  switch (action.type) {
    case TRIGGER_MODAL_ERROR:
      // The person who now holds the phone did not ask for it.
      if (isOfFormerSession(action.error)) return state
      return {
        ...state,
        error: action.error ?? {},
        callback: action.callback as ErrorState['callback'],
        showError: true,
      }
    case TRIGGER_MODAL_FB_ERROR:
      return {...state, error: action.error ?? {}, showFbPopup: true}
    case CLEAR_MODAL_ERROR:
      return {...state, error: {}, showError: false, showFbPopup: false, callback: undefined}
    default:
      return state
  }
}
