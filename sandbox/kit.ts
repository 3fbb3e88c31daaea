/** Types and helpers for the routes of all features. */
import type {WebSocket} from 'ws'
import {now} from './clock'
import type {WorldData} from './features'
import type {Account} from './seeds/accounts'

export type LocaleId = 'zh-hk' | 'en' | 'zh-tw' | 'en-sg' | 'th-th'

export interface UploadedFile {
  name: string
  filename: string
  type: string
  bytes: Uint8Array
}

/** A request from the app, with its world, session and locale resolved. */
export interface Call {
  method: string
  path: string
  /** The values of `:name` in the route's path. */
  params: Record<string, string>
  query: Record<string, string | string[]>
  headers: Record<string, string>
  cookies: Record<string, string>
  /** The JSON body, or the text fields of a multipart one. */
  body: Record<string, unknown>
  files: UploadedFile[]
  locale: LocaleId
  token: string | undefined
  /** The account that is signed in. */
  user: Account | undefined
  world: World
  /** Address of this server as the caller sees it, such as "http://localhost:8080". */
  origin: string
  /** Aborted when the caller hangs up, for replies that come later. */
  signal: AbortSignal
}

/**
 * A separate set of data: each browser test has its own. The query parameter `world` names it when the app is opened.
 * The app's own requests name it in a cookie.
 */
export interface World {
  name: string
  /** How many milliseconds its time is ahead of this machine's. */
  ahead: number
  /**
   * The data of all features: made by their seeds, changed by their routes. Plain JSON, since tests read and patch it.
   * Addresses that begin with "/pictures/" or "/uploads/" get this server's origin in replies.
   */
  data: WorldData
  /** Queues an event for the app's open event request. */
  pushEvent(event: {type: string; [field: string]: unknown}): void
  /** Waits up to `longest` ms for events and removes them from the queue; an empty list if none came. */
  takeEvents(longest: number, signal: AbortSignal): Promise<{type: string; [field: string]: unknown}[]>
  /** Stores a file and returns the address that serves it. */
  saveFile(file: Omit<UploadedFile, 'name'>): string
  /** The open chat sockets of this world. */
  sockets: Set<WebSocket>
  /** While true, new chat sockets are refused. */
  refusesSockets: boolean
  /** Next number of a series, for ids. */
  nextId(series: string): number
}

export interface Envelope {
  success: boolean
  data?: unknown
  errorCode?: string
  errorMessage?: string
  totalCount?: number
  offset?: number
  [field: string]: unknown
}

/** A reply without the envelope, such as a web page or a picture. */
export interface RawReply {
  status: number
  headers?: Record<string, string>
  body?: string | Uint8Array
}

export type Reply = Envelope | RawReply
export type Handler = (call: Call) => Reply | Promise<Reply>
/** Keys such as "GET /api/projectdetail/:reqId"; a trailing slash of the request does not matter. */
export type Routes = Record<string, Handler>

export interface Feature {
  /** Makes the feature's part of a new world. */
  seed?: () => object
  /** Answers the app. No two features answer the same call. */
  routes: Routes
  /** For tests and manual use, with keys such as "POST /sandbox/chat". */
  controls?: Routes
}

export const ok = (data?: unknown, more?: Record<string, unknown>): Envelope => ({success: true, data, ...more})

export const refuse = (errorCode: string, errorMessage: string): Envelope => ({success: false, errorCode, errorMessage})

/** JSON without the envelope. */
export const rawJson = (value: unknown, status = 200): RawReply => ({
  status,
  headers: {'content-type': 'application/json; charset=utf-8'},
  body: JSON.stringify(value),
})

/** The back end sends some refusals with an error status. */
export const refuseAsError = (errorCode: string, errorMessage: string): RawReply =>
  rawJson(refuse(errorCode, errorMessage), 500)

const signedOut = (call: Call): Envelope =>
  refuse('00000', localized(call, '登入已過期，請重新登入。', 'Your session has expired. Please log in again.'))

export type UserCall = Call & {user: Account}

/** Wraps routes that need a session. */
export const requireSession = (routes: Record<string, (call: UserCall) => Reply | Promise<Reply>>): Routes =>
  Object.fromEntries(
    Object.entries(routes).map(([key, handler]): [string, Handler] => [
      key,
      call => (call.user ? handler({...call, user: call.user}) : signedOut(call)),
    ]),
  )

/** Looks up an id that came with a request; inherited keys such as "constructor" are not found. */
export const itemOf = <Item>(items: Record<string, Item>, id: string | undefined): Item | undefined =>
  id !== undefined && Object.hasOwn(items, id) ? items[id] : undefined

/** The text in the language of the request. */
export const localized = (call: Call, chinese: string, english: string): string =>
  isChinese(call.locale) ? chinese : english

/**
 * The full address of a page on the company's web site, in the app's language: seeds hold the path of the Chinese page.
 * Addresses without a leading "/" stay as they are.
 */
export const pageAddress = (call: Call, address: string): string =>
  address.replace(
    /^\/(zh-hk\/)?/,
    (_path, chinese) => `${call.origin}/${chinese ? localized(call, 'zh-hk/', 'en/') : ''}`,
  )

/** A time in the back end's format: "2026-01-31 18:05:00". */
export const timeText = (moment: number): string => {
  const date = new Date(moment)
  const twoDigits = (value: number) => String(value).padStart(2, '0')
  return (
    `${date.getFullYear()}-${twoDigits(date.getMonth() + 1)}-${twoDigits(date.getDate())} ` +
    `${twoDigits(date.getHours())}:${twoDigits(date.getMinutes())}:${twoDigits(date.getSeconds())}`
  )
}

/** The time `minutesFromNow` (negative for the past), in the back end's format. */
export const localTime = (minutesFromNow = 0): string => timeText(now() + minutesFromNow * 60_000)

/** A parameter from the query or the body, as text; empty if it is missing. */
export const paramOf = (call: Call, name: string): string => {
  const value = call.query[name] ?? call.body[name]
  return Array.isArray(value) ? String(value[0] ?? '') : value === undefined || value === null ? '' : String(value)
}

/** All values of a query parameter that may be repeated. */
export const queryValues = (call: Call, name: string): string[] => [call.query[name] ?? []].flat()

/** The page of a list that the request's `offset` and `limit` name, with the length of the whole list. */
export const pageOf = (all: readonly unknown[], call: Call, defaultLimit = 10): Envelope => {
  const offset = Number(paramOf(call, 'offset')) || 0
  const limit = Number(paramOf(call, 'limit')) || defaultLimit
  return ok(all.slice(offset, offset + limit), {offset, totalCount: all.length})
}

export const isChinese = (locale: LocaleId): boolean => locale.startsWith('zh')

export const escapeHtml = (text: string): string =>
  text.replace(/[&<>"']/g, character => `&#${character.charCodeAt(0)};`)

/**
 * Writes JSON with the full addresses of pictures and uploads. The data holds only their paths, since this server's
 * origin depends on the caller.
 */
export const toJson = (value: unknown, origin: string): string =>
  JSON.stringify(value, (_key, part: unknown) =>
    typeof part === 'string' && /^\/(pictures|uploads)\//.test(part) ? origin + part : part,
  )
