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
  /** No session is stored, or the stored one is set aside. */
  | 'none'

type NextStep =
  /** Open the link's screen, or else the first screen for this account. */
  | 'enterApp'
  /** Keep the open screens, with everything typed in them. A link's screen opens on top. */
  | 'openLink'
  /** Keep the open screen, and open no link either: the pro first has to sign in or complete the account. */
  | 'stay'
  /** Open the choice of region and language, the first step of signing in. */
  | 'language'
  /** Open the introduction, which leads to signing in. */
  | 'introduction'

/** What to do after a session check, depending on its outcome and on the stage that the pro has reached. */
export const nextStepAfter: Record<Session, Record<Stage, NextStep>> = {
  confirmed: {logo: 'enterApp', language: 'enterApp', introduction: 'enterApp', signIn: 'stay', work: 'openLink'},
  // On the language screen "continue" tries again and then opens the waiting link.
  unconfirmed: {logo: 'language', language: 'stay', introduction: 'stay', signIn: 'stay', work: 'openLink'},
  // The same, except on the language screen: trying again would not help, so the pro has to sign in.
  refused: {logo: 'language', language: 'introduction', introduction: 'stay', signIn: 'stay', work: 'openLink'},
  ended: {logo: 'language', language: 'stay', introduction: 'stay', signIn: 'stay', work: 'openLink'},
  none: {logo: 'language', language: 'stay', introduction: 'stay', signIn: 'stay', work: 'openLink'},
}
