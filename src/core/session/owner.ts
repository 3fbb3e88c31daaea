import type {ErrorRecord} from '../actions/requestTypes'

/**
 * Whose session the app is in. Each request notes it on leaving, so that a reply which comes after
 * that session has ended reaches nobody else.
 */
let owner: string | undefined
let turn = 0

export const sessionOwner = {
  get: () => owner,
  set(userId: string | undefined) {
    const next = userId || undefined
    if (next === owner) return
    owner = next
    turn += 1
  },
}

/** Call it before sending; the answer tells whether that session still lasts. What nobody's session asked always counts. */
export function noteSession() {
  const sender = owner
  const sentIn = turn
  return () => !sender || sentIn === turn
}

/** Notes who is here; the answer tells whether somebody else has signed in since. */
export function notePerson() {
  const before = owner
  return () => owner !== undefined && owner !== before
}

/** Told by every request when the back end says that the session of its token is over. The store ends it and tells its owner. */
export const refusedSession = {tell: (_token: string, _error: ErrorRecord) => {}}

/** Stands for a reply that came too late. Nobody is to be told of it. */
export const formerSessionError = () => ({isFormerSession: true})

export const isOfFormerSession = (error: unknown) =>
  typeof error === 'object' && error !== null && (error as {isFormerSession?: unknown}).isFormerSession === true

/** Somebody else signed in: all that belonged to the former user returns to its first state. */
export const NEW_USER = 'NEW_USER'

/** Somebody else signed in over screens that still hold the former user's data. The next first screen replaces them. */
export const formerUserScreens = {areOpen: false}
