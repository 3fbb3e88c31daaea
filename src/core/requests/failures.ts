import {OfflineError} from '@/platform/http'
import type {HttpReply} from '@/platform/http/types'
import type {ErrorRecord, ReplyEnvelope} from '../actions/requestTypes'

/** What people read where the back end gave no reason of its own. */
const CHINESE = {offline: '網絡錯誤，請檢查你的網絡狀態。', failed: '系統暫時未能處理，請稍後再試。'}
const ENGLISH = {
  offline: 'Network Error, please check your network status.',
  failed: 'We could not complete this. Please try again later.',
}
const textsOf = (locale: string) => (locale.startsWith('zh') ? CHINESE : ENGLISH)

/** For a request that ended without any reply. */
export function failureOf(cause: unknown, locale: string, askedAt?: number): ErrorRecord {
  const isNetworkIssue = cause instanceof OfflineError
  return {errorMessage: textsOf(locale)[isNetworkIssue ? 'offline' : 'failed'], isNetworkIssue, askedAt}
}

/**
 * The back end itself said no. With an error status only its code proves that: without one, something has fallen over
 * on the way or inside.
 */
const isOwnWord = ({success, errorCode}: ErrorRecord, status: number) =>
  success === false && (status < 500 || Boolean(errorCode))

/** For a reply that is no agreement: the back end's own refusal, or an answer of something that stands before it. */
export function refusalOf(
  {ok, status}: HttpReply,
  locale: string,
  envelope?: ReplyEnvelope,
  askedAt?: number,
): ErrorRecord {
  const {errorMessage, ...fields}: ReplyEnvelope = envelope && 'success' in envelope ? envelope : {}
  // What a service says as it falls over is for its makers.
  const reason = isOwnWord(fields, status) && errorMessage
  return {...fields, errorMessage: reason || textsOf(locale).failed, ...(ok ? {} : {status, askedAt})}
}

/** The line was down, or nobody answered in time. */
export const isNetworkIssue = (error?: ErrorRecord) => error?.isNetworkIssue === true

const statusOf = (error: ErrorRecord) => (typeof error.status === 'number' ? error.status : 200)

const isRejection = (error: ErrorRecord) => isOwnWord(error, statusOf(error))

/**
 * No answer came, or none of the back end's own: what was sent may have been carried out all the same.
 * Before a write that must not happen twice is sent again, look whether it arrived.
 */
export const isUnanswered = (error?: ErrorRecord) => error !== undefined && !isRejection(error)

/** The code of a session that the back end no longer knows. All others say only that something did not work now. */
export const SESSION_ENDED = '00000'
export const isSessionOver = (error?: ErrorRecord) => error?.errorCode === SESSION_ENDED && isRejection(error)
