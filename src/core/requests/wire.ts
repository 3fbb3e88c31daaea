import {APP_NAME} from '@/buildSettings'
import {clock} from '@/platform/clock'
import {http} from '@/platform/http'
import type {HttpReply, HttpRequest} from '@/platform/http/types'
import type {ReplyEnvelope} from '../actions/requestTypes'
import {DeviceInfoResolver} from '../tracking/DeviceInfoResolver'
import {UniversalTracker} from '../tracking/UniversalTracker'
import {readJson} from './json'

// Shared by `api` (requests from screens) and `client` (requests from sagas): headers, query strings, reply parsing.

export interface RequestContext {
  token?: string
  locale: string
  country: string
}
export const DEFAULT_LOCALE = 'zh-hk'
export const DEFAULT_COUNTRY = 'HK'

export const cookieOf = ({token, locale, country}: RequestContext) =>
  `nftoken=${token || 'null'}; localeId=${locale}; nfcountry=${country}`

const DISTINCT_ID_TIMEOUT_MS = 1000
let isDistinctIdLate = false

/** The analytics id for the headers. Requests wait for it at most a second, and after one timeout not at all. */
async function distinctId() {
  const request = UniversalTracker.getMpDistinctId().then(
    id => {
      isDistinctIdLate = false
      return id
    },
    () => undefined,
  )
  if (isDistinctIdLate) return undefined
  let cancelTimeout = () => {}
  const timeout = new Promise<undefined>(resolve => {
    cancelTimeout = clock.after(DISTINCT_ID_TIMEOUT_MS, () => {
      isDistinctIdLate = true
      resolve(undefined)
    })
  })
  const id = await Promise.race([request, timeout])
  cancelTimeout()
  return id
}

export async function headersOf(context: RequestContext): Promise<Record<string, string>> {
  const mixpanelId = await distinctId()
  const {userAgent, appVersion, uniqueId} = DeviceInfoResolver.getDeviceInfo()
  const agent = `${userAgent} ${APP_NAME}/${appVersion}`
  return {
    Cookie: cookieOf(context),
    'User-Agent': agent,
    'X-QV-UA': agent,
    ...(mixpanelId ? {'X-QV-MP': mixpanelId} : {}),
    'X-QV-Locale': context.locale,
    'X-QV-Country': context.country,
    'X-QV-Session': uniqueId,
    ...(context.token ? {'X-QV-Token': context.token} : {}),
  }
}

export type QueryParams = Record<string, unknown>

/** A list repeats the parameter's name, null gives the name without a value, and undefined is left out. */
function queryOf(params: QueryParams) {
  return Object.entries(params)
    .flatMap(([name, value]) => (Array.isArray(value) ? value : [value]).map(item => [name, item] as const))
    .filter(([, value]) => value !== undefined)
    .map(([name, value]) =>
      value === null ? encodeURIComponent(name) : `${encodeURIComponent(name)}=${encodeURIComponent(String(value))}`,
    )
    .join('&')
}

export const withQuery = (url: string, params: QueryParams) => {
  const query = queryOf(params)
  return query ? `${url}${url.includes('?') ? '&' : '?'}${query}` : url
}

const NOT_FOUND: HttpReply = {status: 404, ok: false, headers: {}, text: '{"success":false}'}

/** Timeout for requests that have an AI write a text. */
const AI_TIMEOUT_MS = 120_000

/**
 * Replies "not found" to paths with a "." or ".." segment. Ids may come from links and scanned codes, and such an id
 * would lead the request to another path, even when it is escaped.
 */
export async function sendRequest(request: HttpRequest): Promise<HttpReply> {
  if (/^[^?]*\/\.\.?(?:[/?]|$)/.test(request.url)) return NOT_FOUND
  return http.send(request.url.includes('/api/ai/') ? {...request, timeoutMs: AI_TIMEOUT_MS} : request)
}

/** The reply's envelope; undefined for an empty body or an HTML page. */
export function envelopeOf<Data>({text}: HttpReply): ReplyEnvelope<Data> | undefined {
  const body = readJson(text)
  return typeof body === 'object' && !Array.isArray(body) ? (body as ReplyEnvelope<Data>) : undefined
}
