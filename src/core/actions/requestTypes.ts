import type {ReactElement} from 'react'

/** The back end's reply. With `success` false it is a refusal, even if the HTTP status is 200. */
export interface ReplyEnvelope<Data = unknown> {
  success?: boolean
  data?: Data
  /** Five digits; "00000" means that the session has ended. */
  errorCode?: string
  errorMessage?: string
  totalCount?: number
  offset?: number
  [field: string]: unknown
}

/** The error of a failed request. The error dialog can show it as it is. */
export interface ErrorRecord {
  /** Heading of the dialog. If absent, the dialog has its usual one; if empty, none. */
  errorHead?: string
  errorMessage?: string
  /** Shown in preference to `errorMessage`. */
  message?: string
  errorButton?: string
  alignCenter?: boolean
  /** Present only if the back end itself replied; absent after a network failure. */
  success?: boolean
  errorCode?: string
  isNetworkIssue?: boolean
  /** When the request was sent. Set if the error may be dropped because the pro has closed the same one since then. */
  requestedAt?: number
  [field: string]: unknown
}

/** An error as screens and sagas pass it to the dialog. Its texts may be React elements, which are translated. */
export type ShownError = Omit<ErrorRecord, 'errorHead' | 'errorMessage' | 'errorButton'> & {
  errorHead?: string | ReactElement
  errorMessage?: string | ReactElement
  errorButton?: string | ReactElement
  /** A second button, which closes the dialog and opens what the error is about. */
  secondaryAction?: {label: string | ReactElement; onPress: () => void}
}

/** A store action. Its other fields are at the same level as `type`; each action creator has its own. */
export interface Action {
  type: string
  /** On SUCCESS: the whole reply. */
  result?: ReplyEnvelope
  /** On FAILURE, unless the request helper leaves it out. */
  error?: ErrorRecord
  [field: string]: unknown
}

/** The three action types of an asynchronous request. */
export interface RequestTypes<Base extends string = string> {
  REQUEST: `${Base}_REQUEST`
  SUCCESS: `${Base}_SUCCESS`
  FAILURE: `${Base}_FAILURE`
}

export function createRequestTypes<Base extends string>(base: Base): RequestTypes<Base> {
  return {REQUEST: `${base}_REQUEST`, SUCCESS: `${base}_SUCCESS`, FAILURE: `${base}_FAILURE`}
}
