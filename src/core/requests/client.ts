import {API_URL, CMS_URL} from '@/buildSettings'
import {clock} from '@/platform/clock'
import {http} from '@/platform/http'
import type {HttpReply, MultipartPart} from '@/platform/http/types'
import type {ErrorRecord, ReplyEnvelope} from '../actions/requestTypes'
import {BugReporter} from '../tracking/BugReporter'
import {failureOf, refusalOf} from './failures'
import type {SentRequest} from './failures'
import {cookieOf, DEFAULT_COUNTRY, DEFAULT_LOCALE, envelopeOf, headersOf, sendRequest, withQuery} from './wire'
import type {QueryParams, RequestContext} from './wire'

export type Method = 'get' | 'post'

/** Sagas may pass their whole action: only these fields are read. */
export interface RequestOptions {
  params?: QueryParams
  /** The JSON body. */
  data?: unknown
  /** Turns the request into a multipart upload. */
  attach?: readonly MultipartPart[]
}

export type Outcome<Data = unknown> =
  {response?: ReplyEnvelope<Data>; error?: undefined} | {response?: undefined; error: ErrorRecord}

/** Common refusals that are not worth logging, such as an ended session or an invalid store receipt. */
const EXPECTED_CODES = ['00000', '00002', '00003', '00049']

function rejectWith(error: ErrorRecord): never {
  throw {error}
}

async function upload(url: string, attach: readonly MultipartPart[], context: RequestContext): Promise<Outcome> {
  const request = {sentAt: clock.now(), isRead: false}
  const reply = await http
    .upload({url, headers: {cookie: cookieOf(context), enctype: 'multipart/form-data'}, parts: attach})
    .catch((cause: unknown) => rejectWith(failureOf(cause, context.locale)))
  const response = envelopeOf(reply)
  return reply.ok && response && response.success !== false
    ? {response}
    : rejectWith(refusalOf(reply, context.locale, response, request))
}

function toOutcome(reply: HttpReply, locale: string, request: SentRequest): Outcome {
  const response = envelopeOf(reply)
  // An empty body counts as success, but not the HTML page of a gateway or a content filter.
  const isSuccess = response ? response.success !== false : reply.text.trim() === ''
  if (reply.ok && isSuccess) return {response}
  const error = refusalOf(reply, locale, response, request)
  if (!EXPECTED_CODES.includes(error.errorCode ?? '')) BugReporter.logMessage(error)
  return rejectWith(error)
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

  const request = {sentAt: clock.now(), isRead: method === 'get'}
  const headers = await headersOf(context)
  const body = options.data === undefined ? undefined : JSON.stringify(options.data)
  if (body !== undefined) headers['Content-Type'] = 'application/json'
  const reply = await sendRequest({
    method: method === 'get' ? 'GET' : 'POST',
    url: withQuery(baseUrl + path, {locale, localeId: locale, nfcountry: country, ...options.params}),
    headers,
    body,
  }).catch((cause: unknown) => rejectWith(failureOf(cause, locale, request)))
  return toOutcome(reply, locale, request)
}

/** Rejects with `{error}` for every kind of failure. */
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
/** The same for the content service. */
export const fetchCMSApi: Fetch = (method, path, options = {}, ...context) =>
  send(CMS_URL, method, path, options, ...context)
