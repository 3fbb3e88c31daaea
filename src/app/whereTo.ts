import type {Place} from '@/core/navigation/service'

/** What is known of the session that the device keeps. Only the back end ends one: no answer is none, and a refusal may pass. */
export type Session = 'held' | 'unanswered' | 'refused' | 'ended' | 'none'

type Way =
  /** Into the app: to the link's screen, or the first one that the account asks for. */
  | 'in'
  /** Nowhere, with all that was typed; a link's screen opens on top. */
  | 'over'
  /** Nowhere, link or not: who signs in, or completes an account, does that first. */
  | 'stay'
  /** To the choice of region and language, where every way in begins. */
  | 'language'
  /** By the introduction to signing in, as if the device kept nothing. */
  | 'signIn'

/** Where does this person go now, as a start, a link or a line that is back looks after them? */
export const whereTo: Record<Session, Record<Place, Way>> = {
  held: {logo: 'in', language: 'in', introduction: 'in', signIn: 'stay', work: 'over'},
  // From the language screen "continue" tries again, and opens the link that waits.
  unanswered: {logo: 'language', language: 'stay', introduction: 'stay', signIn: 'stay', work: 'over'},
  // The same, but whoever was refused twice would be so for ever: that way leads to signing in.
  refused: {logo: 'language', language: 'signIn', introduction: 'stay', signIn: 'stay', work: 'over'},
  ended: {logo: 'language', language: 'stay', introduction: 'stay', signIn: 'stay', work: 'over'},
  none: {logo: 'language', language: 'stay', introduction: 'stay', signIn: 'stay', work: 'over'},
}
