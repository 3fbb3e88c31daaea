import {CLEAR_MODAL_ERROR, SHOW_NEXT_ERROR, TRIGGER_MODAL_ERROR, TRIGGER_MODAL_FB_ERROR} from '../actions/modalError'
import type {Action, ShownError} from '../actions/requestTypes'
import {isFromPreviousSession} from '../session/owner'

interface Notice {
  error: ShownError
  /** Runs once, after the pro has closed the dialog. */
  callback?: () => void
}

export interface ErrorState {
  /** The dialog is open. It shows the first of `notices`. */
  showError: boolean
  /** Errors still to be read. New ones are added at the end and never replace the one on display. */
  notices: readonly Notice[]
  /** The error that was closed last, and when. */
  closed?: {error: ShownError; at: number}
  showFbPopup?: boolean
}

const initialState: ErrorState = {showError: false, notices: []}

/** Errors with a `secondaryAction` never count as the same: two bills may fail with the same text. */
const isSameError = (a: ShownError, b: ShownError) =>
  !a.secondaryAction &&
  !b.secondaryAction &&
  a.errorHead === b.errorHead &&
  (a.message || a.errorMessage) === (b.message || b.errorMessage)

/** The pro has just dismissed the same error, and this request was already in flight then: it is not shown again. */
const wasDismissed = ({closed}: ErrorState, {error, callback}: Notice) =>
  closed !== undefined &&
  !callback &&
  typeof error.requestedAt === 'number' &&
  error.requestedAt <= closed.at &&
  isSameError(closed.error, error)

const callBoth = (first?: () => void, second?: () => void) =>
  first && second
    ? () => {
        first()
        second()
      }
    : (first ?? second)

/** A lost connection fails many requests at once: they share one dialog, which runs all their callbacks. */
function addNotice(notices: readonly Notice[], notice: Notice): readonly Notice[] {
  const existing = notices.find(({error}) => isSameError(error, notice.error))
  if (!existing) return [...notices, notice]
  const merged: Notice = {
    // The text is the same, but possibly only one of the two has the error code of an ended session.
    error: {...notice.error, ...existing.error},
    callback: callBoth(existing.callback, notice.callback),
  }
  return notices.map(other => (other === existing ? merged : other))
}

export function errorReducer(state: ErrorState = initialState, action: Action): ErrorState {
  switch (action.type) {
    case TRIGGER_MODAL_ERROR: {
      // The failed request belongs to an earlier session, so its error must not be shown to the current user.
      if (isFromPreviousSession(action.error)) return state
      const notice: Notice = {error: action.error ?? {}, callback: action.callback as Notice['callback']}
      return wasDismissed(state, notice)
        ? state
        : {...state, notices: addNotice(state.notices, notice), showError: true}
    }
    case SHOW_NEXT_ERROR:
      return {...state, showError: state.notices.length > 0}
    case TRIGGER_MODAL_FB_ERROR:
      return {...state, showFbPopup: true}
    case CLEAR_MODAL_ERROR: {
      if (!state.showError) return {...state, showFbPopup: false}
      const [closed, ...notices] = state.notices
      return {
        ...state,
        notices,
        showError: false,
        showFbPopup: false,
        closed: closed && {error: closed.error, at: action.at as number},
      }
    }
    default:
      return state
  }
}
