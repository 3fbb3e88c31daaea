import {CLEAR_MODAL_ERROR, SHOW_NEXT_ERROR, TRIGGER_MODAL_ERROR, TRIGGER_MODAL_FB_ERROR} from '../actions/modalError'
import type {Action, ShownError} from '../actions/requestTypes'
import {isOfFormerSession} from '../session/owner'

interface Notice {
  error: ShownError
  /** Runs once after the person has closed the dialog. */
  callback?: () => void
}

export interface ErrorState {
  /** The dialog is open. It shows the first of `notices`. */
  showError: boolean
  /** What the person has yet to read. Nothing takes the place of what shows. */
  notices: readonly Notice[]
  /** What the person has read last. */
  closed?: {error: ShownError; at: number}
  showFbPopup?: boolean
}

const initialState: ErrorState = {showError: false, notices: []}

/** What leads somewhere is about that one thing: another bill may have failed in the same words. */
const saysTheSame = (one: ShownError, other: ShownError) =>
  !one.wayOn &&
  !other.wayOn &&
  one.errorHead === other.errorHead &&
  (one.message || one.errorMessage) === (other.message || other.errorMessage)

/** On a poor line one screen's requests fail one by one: those that were under way when the person read of it are no news. */
const isKnown = ({closed}: ErrorState, {error, callback}: Notice) =>
  closed !== undefined &&
  !callback &&
  typeof error.askedAt === 'number' &&
  error.askedAt <= closed.at &&
  saysTheSame(closed.error, error)

const both = (first?: () => void, second?: () => void) =>
  first && second
    ? () => {
        first()
        second()
      }
    : (first ?? second)

/** A line that drops fails many requests at once: that is told once, and all that hangs on it follows. */
function add(notices: readonly Notice[], notice: Notice): readonly Notice[] {
  const known = notices.find(({error}) => saysTheSame(error, notice.error))
  if (!known) return [...notices, notice]
  const merged: Notice = {
    // Only one of them may say that the session has ended.
    error: {...notice.error, ...known.error},
    callback: both(known.callback, notice.callback),
  }
  return notices.map(one => (one === known ? merged : one))
}

/** What the app's one error dialog shows. */
export function errorReducer(state: ErrorState = initialState, action: Action): ErrorState {
  switch (action.type) {
    case TRIGGER_MODAL_ERROR: {
      // The person who now holds the phone did not ask for it.
      if (isOfFormerSession(action.error)) return state
      const notice: Notice = {error: action.error ?? {}, callback: action.callback as Notice['callback']}
      return isKnown(state, notice) ? state : {...state, notices: add(state.notices, notice), showError: true}
    }
    case SHOW_NEXT_ERROR:
      return {...state, showError: state.notices.length > 0}
    case TRIGGER_MODAL_FB_ERROR:
      return {...state, showFbPopup: true}
    case CLEAR_MODAL_ERROR: {
      if (!state.showError) return {...state, showFbPopup: false}
      const [read, ...notices] = state.notices
      return {
        ...state,
        notices,
        showError: false,
        showFbPopup: false,
        closed: read && {error: read.error, at: action.at as number},
      }
    }
    default:
      return state
  }
}
