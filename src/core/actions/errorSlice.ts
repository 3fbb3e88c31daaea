import {isOfFormerSession} from '../session/owner'
import {CLEAR_MODAL_ERROR, SHOW_NEXT_ERROR, TRIGGER_MODAL_ERROR, TRIGGER_MODAL_FB_ERROR} from './modalError'
import type {Action, ShownError} from './requestTypes'

interface Notice {
  error: ShownError
  /** Runs once after the person has closed the dialog. */
  callback?: () => void
}

export interface ErrorState extends Notice {
  showError: boolean
  /** What came while another notice showed. Each waits until the person has read the one before it. */
  waiting: readonly Notice[]
  /** What the person has read last. */
  closed?: {error: ShownError; at: number}
  showFbPopup?: boolean
}

const initialState: ErrorState = {showError: false, error: {}, waiting: []}

const saysTheSame = (one: ShownError, other: ShownError) =>
  one.errorHead === other.errorHead &&
  (one.message || one.errorMessage) === (other.message || other.errorMessage)

/** On a poor line one screen's requests fail one by one: those that were under way when the person read of it are no news. */
const isKnown = ({closed}: ErrorState, {error, callback}: Notice) =>
  closed !== undefined && !callback && typeof error.askedAt === 'number' && error.askedAt <= closed.at && saysTheSame(closed.error, error)

const both = (first?: () => void, second?: () => void) => first && second ? () => {
  first()
  second()
} : first ?? second

/** A line that drops fails many requests at once: that is told once, and all that hangs on it follows. */
function queue(state: ErrorState, notice: Notice): ErrorState {
  const merged = (known: Notice): Notice => ({
    // Only one of them may say that the session has ended.
    error: {...notice.error, ...known.error},
    callback: both(known.callback, notice.callback),
  })
  if (saysTheSame(state.error, notice.error)) return {...state, ...merged(state)}
  const waiting = state.waiting.some(({error}) => saysTheSame(error, notice.error))
    ? state.waiting.map(known => saysTheSame(known.error, notice.error) ? merged(known) : known)
    : [...state.waiting, notice]
  return {...state, waiting}
}

/** What the app's one error dialog shows. */
export function errorReducer(state: ErrorState = initialState, action: Action): ErrorState {
  switch (action.type) {
    case TRIGGER_MODAL_ERROR: {
      // The person who now holds the phone did not ask for it.
      if (isOfFormerSession(action.error)) return state
      const notice: Notice = {error: action.error ?? {}, callback: action.callback as Notice['callback']}
      if (isKnown(state, notice)) return state
      return state.showError ? queue(state, notice) : {...state, ...notice, showError: true}
    }
    case SHOW_NEXT_ERROR: {
      const [next, ...waiting] = state.waiting
      return next && !state.showError ? {...state, ...next, waiting, showError: true} : state
    }
    case TRIGGER_MODAL_FB_ERROR:
      return {...state, error: action.error ?? {}, showFbPopup: true}
    case CLEAR_MODAL_ERROR:
      return {
        ...state,
        error: {},
        showError: false,
        showFbPopup: false,
        callback: undefined,
        closed: state.showError ? {error: state.error, at: action.at as number} : state.closed,
      }
    default:
      return state
  }
}
