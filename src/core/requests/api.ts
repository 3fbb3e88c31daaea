import {API_URL, CHAT_URL, CMS_URL, EVENT_URL} from '@/buildSettings'
import {clock} from '@/platform/clock'
import type {HttpMethod} from '@/platform/http/types'
import {storage} from '@/platform/storage'
import type {Action, ReplyEnvelope, RequestTypes} from '../actions/requestTypes'
import {previousSessionError, captureSession, endedSession} from '../session/owner'
import {sessionToken} from '../session/token'
import {failureOf, isSessionOver, refusalOf} from './failures'
import {DEFAULT_COUNTRY, DEFAULT_LOCALE, envelopeOf, headersOf, sendRequest, withQuery} from './wire'
import type {QueryParams, RequestContext} from './wire'

/** The session token, language and country stored on the device, which every request carries. */
export async function requestContext(): Promise<RequestContext> {
  const [stored, token] = await Promise.all([storage.getMany(['locale', 'country']), sessionToken.read()])
  return {token, locale: stored.locale || DEFAULT_LOCALE, country: stored.country || DEFAULT_COUNTRY}
}

const withoutFirstSegment = (path: string) => path.slice(path.indexOf('/', 1))

function addressOf(path: string) {
  if (path.includes('/cms/')) return CMS_URL + withoutFirstSegment(path)
  if (path.includes('/ai-assistant/')) return CHAT_URL + path
  if (path.includes('/internalEvent/')) return EVENT_URL + withoutFirstSegment(path)
  return API_URL + path
}

const sortByName = (params: QueryParams = {}) =>
  Object.fromEntries(Object.entries(params).sort(([a], [b]) => (a < b ? -1 : 1)))

interface ApiRequest {
  path: string
  params?: QueryParams
  data?: unknown
  token?: string
  signal?: AbortSignal
  timeoutMs?: number
  /** Does not report an ended session: that is left to the next ordinary request. */
  isBackground?: boolean
  /** The reply counts even if the session has ended since the request was sent. */
  outlivesSession?: boolean
}

async function send<Data>(
  method: HttpMethod,
  {path, params, data, token, signal, timeoutMs, isBackground, outlivesSession}: ApiRequest,
): Promise<ReplyEnvelope<Data>> {
  const isSameSession = captureSession()
  const request = {sentAt: clock.now(), isRead: method === 'GET'}
  const context = await requestContext()
  if (token) context.token = token
  const headers = await headersOf(context)
  const body = data === undefined ? undefined : JSON.stringify(data)
  if (body !== undefined) headers['Content-Type'] = 'application/json'
  const url = withQuery(addressOf(path), sortByName(params))
  const reply = await sendRequest({method, url, headers, body, signal, timeoutMs}).catch((cause: unknown) => {
    throw isSameSession() ? failureOf(cause, context.locale, request) : previousSessionError()
  })
  if (!isSameSession() && !outlivesSession) throw previousSessionError()
  const envelope = envelopeOf<Data>(reply)
  if (reply.ok && envelope?.success) return envelope
  const error = refusalOf(reply, context.locale, envelope, request)
  if (isSessionOver(error) && context.token && !isBackground) endedSession.report(context.token, error)
  throw error
}

/** Resolves with the reply if the back end reports success; otherwise rejects with an `ErrorRecord`. */
export const getApi = <Data = unknown>(
  path: string,
  options: Pick<ApiRequest, 'params' | 'timeoutMs' | 'isBackground'> = {},
  signal?: AbortSignal,
) => send<Data>('GET', {...options, path, signal})

/** An `nftoken` in `data` replaces the stored token. It is deleted from the caller's object, not sent in the body. */
export async function postApi<Data = unknown>(
  path: string,
  {data, ...options}: {data?: object} & Pick<ApiRequest, 'params' | 'isBackground' | 'outlivesSession'> = {},
  signal?: AbortSignal,
): Promise<ReplyEnvelope<Data>> {
  const body = data as {nftoken?: string} | undefined
  const token = body?.nftoken
  if (body && 'nftoken' in body) delete body.nftoken
  return send<Data>('POST', {...options, path, data, token, signal})
}

interface ApiFetch<Content> {
  path: string
  apiType?: 'get' | 'post'
  data?: {params?: QueryParams; data?: object}
  entity: RequestTypes
  dispatch: (action: Action) => void
  cancelSource?: AbortSignal
  responseTransformer?: (envelope: ReplyEnvelope) => Content
}

/** Sends a request and dispatches its outcome to a screen's own reducer. */
export async function apiFetch<Content>(request: ApiFetch<Content>) {
  const {path, apiType = 'get', data, entity, dispatch, cancelSource, responseTransformer} = request
  try {
    const envelope = await (apiType === 'post' ? postApi : getApi)(path, data, cancelSource)
    dispatch({type: entity.SUCCESS, payload: responseTransformer ? responseTransformer(envelope) : envelope.data})
  } catch (error) {
    dispatch({type: entity.FAILURE, error: error as Action['error']})
  }
}
