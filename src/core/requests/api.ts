import {API_URL, CHAT_URL, CMS_URL, EVENT_URL} from '@/buildSettings'
import {clock} from '@/platform/clock'
import type {HttpMethod} from '@/platform/http/types'
import {storage} from '@/platform/storage'
import type {Action, ReplyEnvelope, RequestTypes} from '../actions/requestTypes'
import {formerSessionError, noteSession, refusedSession} from '../session/owner'
import {sessionToken} from '../session/token'
import {failureOf, isSessionOver, refusalOf} from './failures'
import {DEFAULT_COUNTRY, DEFAULT_LOCALE, envelopeOf, headersOf, sendRequest, withQuery} from './wire'
import type {QueryParams, RequestContext} from './wire'

/** Who asks, and in which language, as the device remembers it. */
export async function requestContext(): Promise<RequestContext> {
  const [kept, token] = await Promise.all([storage.getMany(['locale', 'country']), sessionToken.read()])
  return {token, locale: kept.locale || DEFAULT_LOCALE, country: kept.country || DEFAULT_COUNTRY}
}

const withoutFirstSegment = (path: string) => path.slice(path.indexOf('/', 1))

function addressOf(path: string) {
  if (path.includes('/cms/')) return CMS_URL + withoutFirstSegment(path)
  if (path.includes('/ai-assistant/')) return CHAT_URL + path
  if (path.includes('/internalEvent/')) return EVENT_URL + withoutFirstSegment(path)
  return API_URL + path
}

const inOrder = (params: QueryParams = {}) =>
  Object.fromEntries(Object.entries(params).sort(([a], [b]) => (a < b ? -1 : 1)))

interface Sent {
  path: string
  params?: QueryParams
  data?: unknown
  token?: string
  signal?: AbortSignal
  patienceMs?: number
  /** Nobody is told by it that the session has ended: the next request that somebody makes does so. */
  isBackground?: boolean
}

async function send<Data>(method: HttpMethod, sent: Sent): Promise<ReplyEnvelope<Data>> {
  const {path, params, data, token, signal, patienceMs, isBackground} = sent
  const isSameSession = noteSession()
  const askedAt = method === 'GET' ? clock.now() : undefined
  const context = await requestContext()
  if (token) context.token = token
  const headers = await headersOf(context)
  const body = data === undefined ? undefined : JSON.stringify(data)
  if (body !== undefined) headers['Content-Type'] = 'application/json'
  const url = withQuery(addressOf(path), inOrder(params))
  const reply = await sendRequest({method, url, headers, body, signal, patienceMs}).catch((cause: unknown) => {
    throw isSameSession() ? failureOf(cause, context.locale, askedAt) : formerSessionError()
  })
  if (!isSameSession()) throw formerSessionError()
  const envelope = envelopeOf<Data>(reply)
  if (reply.ok && envelope?.success) return envelope
  const error = refusalOf(reply, context.locale, envelope, askedAt)
  if (isSessionOver(error) && context.token && !isBackground) refusedSession.tell(context.token, error)
  throw error
}

/** Resolves with the reply when the back end agreed; rejects with why it did not. */
export const getApi = <Data = unknown>(
  path: string,
  options: Pick<Sent, 'params' | 'patienceMs' | 'isBackground'> = {},
  signal?: AbortSignal,
) => send<Data>('GET', {...options, path, signal})

/** An `nftoken` in the body serves in place of the kept one, and is taken out of the caller's record. */
export async function postApi<Data = unknown>(
  path: string,
  {data, ...options}: {data?: object} & Pick<Sent, 'params' | 'isBackground'> = {},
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

/** Sends a request and tells its outcome to a screen's own reducer. */
export async function apiFetch<Content>(request: ApiFetch<Content>) {
  const {path, apiType = 'get', data, entity, dispatch, cancelSource, responseTransformer} = request
  try {
    const envelope = await (apiType === 'post' ? postApi : getApi)(path, data, cancelSource)
    dispatch({type: entity.SUCCESS, payload: responseTransformer ? responseTransformer(envelope) : envelope.data})
  } catch (error) {
    dispatch({type: entity.FAILURE, error: error as Action['error']})
  }
}
