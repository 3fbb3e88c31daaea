import type {ErrorRecord} from '../actions/requestTypes'

/** The id of the signed-in user. Each request notes its session, so that a stale reply never reaches another user. */
let owner: string | undefined
let sessionNumber = 0

export const sessionOwner = {
  get: () => owner,
  set(userId: string | undefined) {
    const next = userId || undefined
    if (next === owner) return
    owner = next
    sessionNumber += 1
  },
}

/**
 * Call this before sending a request. The returned function checks whether the session is still the same. For a request
 * sent while signed out it always returns true.
 */
export function captureSession() {
  const sender = owner
  const sentIn = sessionNumber
  return () => !sender || sentIn === sessionNumber
}

/** The returned function checks whether another user has signed in since this call. */
export function watchUserChange() {
  const before = owner
  return () => owner !== undefined && owner !== before
}

/** Requests call `report` when the back end says that their session has ended. `sessionMiddleware` then signs out. */
export const endedSession = {report: (_token: string, _error: ErrorRecord) => {}}

/** Replaces a reply that arrived after its session had ended. It must not be shown. */
export const previousSessionError = () => ({isFromPreviousSession: true})

export const isFromPreviousSession = (error: unknown) =>
  typeof error === 'object' &&
  error !== null &&
  (error as {isFromPreviousSession?: unknown}).isFromPreviousSession === true

/** Another user signed in: resets the slices with the previous user's data. */
export const NEW_USER = 'NEW_USER'

/** Set when another user signs in: the previous user's screens may still be open and have to be replaced. */
export const previousUserScreens = {areOpen: false}
