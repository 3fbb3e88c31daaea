import type {Stage} from '@/core/navigation/service'

/** What a check of the stored session has shown. */
export type Session =
  | 'confirmed'
  /** There was no usable reply, or a first refusal. Both may be temporary. */
  | 'unconfirmed'
  /** Refused again, after the pro has tried once more from the language screen. */
  | 'refused'
  /** The back end says that the session has ended. */
  | 'ended'
  /** No session is stored. */
  | 'none'

type Way =
  /** Into the app: to the link's screen, or to the first screen for this account. */
  | 'in'
  /** Nowhere: the open screens stay, with everything typed in them. A link's screen opens on top. */
  | 'over'
  /** Nowhere, and no link opens either: the pro first has to sign in or complete the account. */
  | 'stay'
  /** To the choice of region and language, the first step of signing in. */
  | 'language'
  /** To the introduction, which leads to signing in, as if there were no stored session. */
  | 'signIn'

/** Where to go after a session check, depending on its outcome and on the stage that the pro has reached. */
export const whereTo: Record<Session, Record<Stage, Way>> = {
  confirmed: {logo: 'in', language: 'in', introduction: 'in', signIn: 'stay', work: 'over'},
  // On the language screen "continue" tries again and then opens the waiting link.
  unconfirmed: {logo: 'language', language: 'stay', introduction: 'stay', signIn: 'stay', work: 'over'},
  // The same, except on the language screen: trying again would not help, so the pro has to sign in.
  refused: {logo: 'language', language: 'signIn', introduction: 'stay', signIn: 'stay', work: 'over'},
  ended: {logo: 'language', language: 'stay', introduction: 'stay', signIn: 'stay', work: 'over'},
  none: {logo: 'language', language: 'stay', introduction: 'stay', signIn: 'stay', work: 'over'},
}
