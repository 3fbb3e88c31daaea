import type {ReactElement} from 'react'

/** The back end's answer. `success` false is a refusal, whatever the HTTP status. */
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

/** What a failure carries, and what the error dialog shows. A whole refused reply serves as one. */
export interface ErrorRecord {
  /** Absent: the dialog's own heading. Empty: none. */
  errorHead?: string
  errorMessage?: string
  /** Shown in preference to `errorMessage`. */
  message?: string
  errorButton?: string
  alignCenter?: boolean
  /** Present only when the back end answered: a refusal, not trouble with the line. */
  success?: boolean
  errorCode?: string
  isNetworkIssue?: boolean
  /** When something was to be read that did not come; absent for writes. */
  askedAt?: number
  [field: string]: unknown
}

/** What a screen or worker shows of its own accord: its texts may be translated ones. */
export type ShownError = Omit<ErrorRecord, 'errorHead' | 'errorMessage' | 'errorButton'> & {
  errorHead?: string | ReactElement
  errorMessage?: string | ReactElement
  errorButton?: string | ReactElement
  /** A second button, which closes the dialog and leads to what it is about. */
  wayOn?: {label: string | ReactElement; onPress: () => void}
}

/** Every change of the app's state. Payload fields stand beside `type`, under each creator's own names. */
export interface Action {
  type: string
  /** On SUCCESS: the whole reply. */
  result?: ReplyEnvelope
  /** On FAILURE, where the request's helper gives one. */
  error?: ErrorRecord
  [field: string]: unknown
}

/** One asynchronous request: asked, succeeded, failed. */
export interface RequestTypes<Base extends string = string> {
  REQUEST: `${Base}_REQUEST`
  SUCCESS: `${Base}_SUCCESS`
  FAILURE: `${Base}_FAILURE`
}

export function createRequestTypes<Base extends string>(base: Base): RequestTypes<Base> {
  return {REQUEST: `${base}_REQUEST`, SUCCESS: `${base}_SUCCESS`, FAILURE: `${base}_FAILURE`}
}
