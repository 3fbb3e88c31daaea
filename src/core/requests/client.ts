import {API_URL, CMS_URL} from '@/buildSettings'
import {http} from '@/platform/http'
import type {HttpMethod, HttpReply, MultipartPart} from '@/platform/http/types'
import type {ErrorRecord, ReplyEnvelope} from '../actions/requestTypes'
import {BugReporter} from '../tracking/BugReporter'
import {
  bodyOf,
  cookieOf,
  DEFAULT_COUNTRY,
  DEFAULT_LOCALE,
  failureOf,
  headersOf,
  statusFailureOf,
  withQuery,
} from './wire'
import type {QueryParams, RequestContext} from './wire'

export type Method = 'get' | 'post' | 'put' | 'patch' | 'del'

/** A worker may pass its whole action: only these fields are read. */
export interface RequestOptions {
  params?: QueryParams
  /** The JSON body. */
  data?: unknown
  /** A raw body, sent as it is. */
  resource?: string
  /** Makes the request an upload. */
  attach?: readonly MultipartPart[]
}

export type Outcome<Data = unknown> =
  | {response?: ReplyEnvelope<Data>; error?: undefined; isNetworkIssue?: undefined}
  | {response?: undefined; error: ErrorRecord; isNetworkIssue?: boolean}

const METHODS: Record<Method, HttpMethod> = {get: 'GET', post: 'POST', put: 'PUT', patch: 'PATCH', del: 'DELETE'}

/** Everyday refusals: a session that ended, a wrong password, a receipt that the shop does not know. */
const EXPECTED_CODES = ['00000', '00002', '00003', '00049']

function refuse(error: ErrorRecord): never {
  throw {error}
}

async function upload(url: string, attach: readonly MultipartPart[], context: RequestContext): Promise<Outcome> {
  const reply = await http
    .upload({url, headers: {cookie: cookieOf(context), enctype: 'multipart/form-data'}, parts: attach})
    .catch((cause: unknown) => refuse(failureOf(cause, context.locale)))
  const response = bodyOf<ReplyEnvelope>(reply) ?? refuse(statusFailureOf(reply, context.locale))
  // What stands before the back end, such as its limit for large files, answers without a `success`.
  return reply.ok && response.success !== false ? {response} : refuse(response)
}

function judge(reply: HttpReply, options: RequestOptions, locale: string): Outcome {
  const response = bodyOf<ReplyEnvelope>(reply)
  if (options.resource !== undefined && response && !response.error) return {response}
  if (reply.ok && response?.success !== false) return {response}
  if (!reply.ok || !EXPECTED_CODES.includes(response?.errorCode ?? '')) BugReporter.logMessage(response ?? reply.status)
  return refuse(response ?? statusFailureOf(reply, locale))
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

  const headers = await headersOf(context)
  const body = options.resource ?? (options.data === undefined ? undefined : JSON.stringify(options.data))
  if (options.resource === undefined && body !== undefined) headers['Content-Type'] = 'application/json'
  const reply = await http
    .send({
      method: METHODS[method],
      url: withQuery(baseUrl + path, {locale, localeId: locale, nfcountry: country, ...options.params}),
      headers,
      body,
    })
    .catch((cause: unknown) => refuse(failureOf(cause, locale)))
  return judge(reply, options, locale)
}

/** `(method, path, options, token, locale, country)`; rejects with `{error}` for every kind of failure. */
type Fetch = (method: Method, path: string, options?: RequestOptions, token?: string, locale?: string, country?: string)
  => Promise<Outcome>

export const fetchApi: Fetch = (method, path, options = {}, ...context) =>
  send(API_URL, method, path, options, ...context)
/** The same on the content service. */
export const fetchCMSApi: Fetch = (method, path, options = {}, ...context) =>
  send(CMS_URL, method, path, options, ...context)
