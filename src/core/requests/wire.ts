import {APP_NAME} from '@/buildSettings'
import {clock} from '@/platform/clock'
import {OfflineError} from '@/platform/http'
import type {HttpReply} from '@/platform/http/types'
import type {ErrorRecord} from '../actions/requestTypes'
import {DeviceInfoResolver} from '../tracking/DeviceInfoResolver'
import {UniversalTracker} from '../tracking/UniversalTracker'

/** What both request layers agree on: names of headers, spelling of queries, wording of failures. */
export interface RequestContext {
  token?: string
  locale: string
  country: string
}
export const DEFAULT_LOCALE = 'zh-hk'
export const DEFAULT_COUNTRY = 'HK'

export const cookieOf = ({token, locale, country}: RequestContext) =>
  `nftoken=${token || 'null'}; localeId=${locale}; nfcountry=${country}`

const DISTINCT_ID_WAIT_MS = 1000
let isDistinctIdLate = false

/** A request never waits long for the trackers, and only once. */
async function distinctId() {
  const asked = UniversalTracker.getMpDistinctId().then(
    id => {
      isDistinctIdLate = false
      return id
    },
    () => undefined,
  )
  if (isDistinctIdLate) return Promise.race([asked, Promise.resolve(undefined)])
  let stopWaiting = () => {}
  const late = new Promise<undefined>(resolve => {
    stopWaiting = clock.after(DISTINCT_ID_WAIT_MS, () => {
      isDistinctIdLate = true
      resolve(undefined)
    })
  })
  const id = await Promise.race([asked, late])
  stopWaiting()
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

/** A list repeats its name, null is the bare name, and what is absent is left out. */
export function queryOf(params: QueryParams) {
  return Object.entries(params)
    .flatMap(([name, value]) => (Array.isArray(value) ? value : [value]).map(item => [name, item] as const))
    .filter(([, value]) => value !== undefined)
    .map(([name, value]) =>
      value === null ? encodeURIComponent(name) : `${encodeURIComponent(name)}=${encodeURIComponent(String(value))}`)
    .join('&')
}

export const withQuery = (url: string, params: QueryParams) => {
  const query = queryOf(params)
  return query ? `${url}${url.includes('?') ? '&' : '?'}${query}` : url
}

/** A JSON body, or undefined for none. */
export function bodyOf<Body>({text}: HttpReply): Body | undefined {
  try {
    return JSON.parse(text) as Body
  } catch {
    return undefined
  }
}

const OFFLINE = 'the network is offline'
export const isNetworkIssue = (error?: ErrorRecord) => error?.message?.includes(OFFLINE) === true
/** The back end answered, as opposed to trouble with the line. */
export const isRejection = (error?: ErrorRecord) => error !== undefined && 'success' in error
/** The line or a gateway spoke, not the back end: nobody knows whether the request arrived. Before a second try, look. */
export const isUnanswered = (error?: ErrorRecord) => error !== undefined && !isRejection(error)
/** What the request is about is no longer there: whoever wanted it gone has what they wanted. */
export const isGone = (error?: ErrorRecord) => error?.errorCode === '00404'

const isChinese = (locale: string) => locale.startsWith('zh')

/** The record of a request that ended without an answer of the back end's own. People read its `message`. */
export function failureOf(cause: unknown, locale: string): ErrorRecord {
  if (cause instanceof OfflineError) {
    return {
      message: isChinese(locale)
        ? `網絡連線中斷，請檢查網絡後再試。(${OFFLINE})`
        : `We can't reach the server: ${OFFLINE}. Please check your connection and try again.`,
    }
  }
  return {message: cause instanceof Error ? cause.message : String(cause)}
}

export const statusFailureOf = ({status}: HttpReply, locale: string): ErrorRecord => ({
  message: isChinese(locale)
    ? `伺服器暫時未能回應，請稍後再試。(${status})`
    : `The server could not answer. Please try again later. (${status})`,
  status,
})

