import {OfflineError} from '@/platform/http'
import type {HttpReply} from '@/platform/http/types'
import type {ErrorRecord, ReplyEnvelope} from '../actions/requestTypes'
import {currentStage} from '../navigation/service'
import {isFromPreviousSession, previousSessionError} from '../session/owner'

/**
 * Error messages for failed requests to which the back end gave no reason. `connectedErrorModal.networkError` in the
 * message tables repeats the first one, for errors without any message.
 */
const CHINESE = {offline: '網絡錯誤，請檢查你的網絡狀態。', failed: '系統暫時未能處理，請稍後再試。'}
const ENGLISH = {
  offline: 'Network Error, please check your network status.',
  failed: 'We could not complete this. Please try again later.',
}
const textsOf = (locale: string) => (locale.startsWith('zh') ? CHINESE : ENGLISH)

/** When a request was sent, and whether it only reads data. */
export interface SentRequest {
  sentAt: number
  isRead: boolean
}

/** The error of a request without a usable reply. */
export function failureOf(cause: unknown, locale: string, request?: SentRequest): ErrorRecord {
  const isNetworkIssue = cause instanceof OfflineError
  return {
    errorMessage: textsOf(locale)[isNetworkIssue ? 'offline' : 'failed'],
    isNetworkIssue,
    requestedAt: request?.isRead ? request.sentAt : undefined,
  }
}

/**
 * Whether the back end itself refused the request. With a 5xx status only an error code proves that; without one, the
 * service or something in front of it has crashed.
 */
const isOwnRefusal = ({success, errorCode}: ErrorRecord, status: number) =>
  success === false && (status < 500 || Boolean(errorCode))

/** The error of an unsuccessful reply, which may come from the back end itself or from a gateway in front of it. */
export function refusalOf(
  {ok, status}: HttpReply,
  locale: string,
  envelope: ReplyEnvelope | undefined,
  {sentAt, isRead}: SentRequest,
): ErrorRecord {
  const {errorMessage, ...fields}: ReplyEnvelope = envelope && 'success' in envelope ? envelope : {}
  // The message of a crashed service is meant for its developers.
  const reason = isOwnRefusal(fields, status) && errorMessage
  const error: ErrorRecord = {...fields, errorMessage: reason || textsOf(locale).failed, ...(ok ? {} : {status})}
  // A screen below the sign-in has sent this request. A dialog about it would only cover the sign-in.
  if (isRead && isSessionOver(error) && currentStage() === 'signIn') return previousSessionError()
  return isSessionOver(error) || (isRead && !ok) ? {...error, requestedAt: sentAt} : error
}

/** The device was offline, or the request timed out. */
export const isNetworkIssue = (error?: ErrorRecord) => error?.isNetworkIssue === true

const statusOf = (error: ErrorRecord) => (typeof error.status === 'number' ? error.status : 200)

const isRejection = (error: ErrorRecord) => isOwnRefusal(error, statusOf(error))

/**
 * No reply came from the back end itself, so the request may have been carried out all the same.
 * Before repeating a write that must not happen twice, check whether it arrived.
 */
export const isUnanswered = (error?: ErrorRecord) => error !== undefined && !isRejection(error)

/** The error code of an ended session. No other code means that the pro has to sign in again. */
export const SESSION_ENDED = '00000'
export const isSessionOver = (error?: ErrorRecord) => error?.errorCode === SESSION_ENDED && isRejection(error)

/** Whether a request failed only because its session had ended. `triggerError` reports such errors only once. */
export const lackedSession = (error: unknown) =>
  isFromPreviousSession(error) || isSessionOver(error as ErrorRecord | undefined)
