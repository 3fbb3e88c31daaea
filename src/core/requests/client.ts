import {API_URL, CMS_URL} from '@/buildSettings'
import {clock} from '@/platform/clock'
import {http} from '@/platform/http'
import type {HttpReply, MultipartPart} from '@/platform/http/types'
import type {ErrorRecord, ReplyEnvelope} from '../actions/requestTypes'
import {BugReporter} from '../tracking/BugReporter'
import {failureOf, refusalOf} from './failures'
import {cookieOf, DEFAULT_COUNTRY, DEFAULT_LOCALE, envelopeOf, headersOf, sendRequest, withQuery} from './wire'
import type {QueryParams, RequestContext} from './wire'

export type Method = 'get' | 'post'

/** A worker may pass its whole action: only these fields are read. */
export interface RequestOptions {
  params?: QueryParams
  /** The JSON body. */
  data?: unknown
  /** Makes the request an upload. */
  attach?: readonly MultipartPart[]
}

export type Outcome<Data = unknown> =
  {response?: ReplyEnvelope<Data>; error?: undefined} | {response?: undefined; error: ErrorRecord}

/** Everyday refusals: a session that ended, a wrong password, a receipt that the shop does not know. */
const EXPECTED_CODES = ['00000', '00002', '00003', '00049']

function refuse(error: ErrorRecord): never {
  throw {error}
}

async function upload(url: string, attach: readonly MultipartPart[], context: RequestContext): Promise<Outcome> {
  const reply = await http
    .upload({url, headers: {cookie: cookieOf(context), enctype: 'multipart/form-data'}, parts: attach})
    .catch((cause: unknown) => refuse(failureOf(cause, context.locale)))
  const response = envelopeOf(reply)
  return reply.ok && response && response.success !== false
    ? {response}
    : refuse(refusalOf(reply, context.locale, response))
}

function judge(reply: HttpReply, locale: string, askedAt?: number): Outcome {
  const response = envelopeOf(reply)
  // Nothing to say is a yes; the page of a gateway or a filter is not.
  const isAgreed = response ? response.success !== false : reply.text.trim() === ''
  if (reply.ok && isAgreed) return {response}
  const error = refusalOf(reply, locale, response, askedAt)
  if (!EXPECTED_CODES.includes(error.errorCode ?? '')) BugReporter.logMessage(error)
  return refuse(error)
}

async function send(
  baseUrl: string,
  method: Method,
  path: string,
  options: RequestOptions,
  token?: string,
  locale = DEFAULT_LOCALE,
  country = DEFAULT_COUNTRY,
): Promise<Outcome> {
  const context = {token, locale, country}
  if (options.attach) return upload(baseUrl + path, options.attach, context)

  const askedAt = method === 'get' ? clock.now() : undefined
  const headers = await headersOf(context)
  const body = options.data === undefined ? undefined : JSON.stringify(options.data)
  if (body !== undefined) headers['Content-Type'] = 'application/json'
  const reply = await sendRequest({
    method: method === 'get' ? 'GET' : 'POST',
    url: withQuery(baseUrl + path, {locale, localeId: locale, nfcountry: country, ...options.params}),
    headers,
    body,
  }).catch((cause: unknown) => refuse(failureOf(cause, locale, askedAt)))
  return judge(reply, locale, askedAt)
}

/** `(method, path, options, token, locale, country)`; rejects with `{error}` for every kind of failure. */
type Fetch = (
  method: Method,
  path: string,
  options?: RequestOptions,
  token?: string,
  locale?: string,
  country?: string,
) => Promise<Outcome>

export const fetchApi: Fetch = (method, path, options = {}, ...context) =>
  send(API_URL, method, path, options, ...context)
/** The same on the content service. */
export const fetchCMSApi: Fetch = (method, path, options = {}, ...context) =>
  send(CMS_URL, method, path, options, ...context)
