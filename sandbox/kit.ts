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

/** One request of the app, already told apart by world, session and locale. */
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
  /** Whose session it is. */
  user: Account | undefined
  world: World
  /** Address of this server as the caller sees it, such as "http://localhost:8080". */
  origin: string
  /** Aborted when the caller hangs up, for replies that are held back. */
  signal: AbortSignal
}

export interface World {
  name: string
  /** How many milliseconds its time is ahead of this machine's. */
  ahead: number
  /**
   * What every feature's seeds made, changed by its routes. Plain JSON, since tests read and patch it.
   * An address that begins with "/pictures/" or "/uploads/" leaves in replies with this server's origin before it.
   */
  data: WorldData
  /** Queues an event for the app's open event request. */
  pushEvent(event: {type: string; [field: string]: unknown}): void
  /** Waits for events, at most so long, and takes them; an empty list when none came. */
  takeEvents(longest: number, signal: AbortSignal): Promise<{type: string; [field: string]: unknown}[]>
  /** Keeps a file and tells the address that serves its bytes back. */
  keepFile(file: Omit<UploadedFile, 'name'>): string
  /** The open chat sockets of this world. */
  sockets: Set<WebSocket>
  /** While true new chat sockets are turned away. */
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

/** For what is no envelope: pages, pictures, uploads. */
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
  /** Answers tests and people, under keys such as "POST /sandbox/chat". */
  controls?: Routes
}

export const ok = (data?: unknown, more?: Record<string, unknown>): Envelope => ({success: true, data, ...more})

export const refuse = (errorCode: string, errorMessage: string): Envelope => ({success: false, errorCode, errorMessage})

/** The back end sends some refusals with an error status. */
export const refuseAsError = (errorCode: string, errorMessage: string): RawReply => ({
  status: 500,
  headers: {'content-type': 'application/json; charset=utf-8'},
  body: JSON.stringify(refuse(errorCode, errorMessage)),
})

const signedOut = (call: Call): Envelope =>
  refuse('00000', say(call, '登入已過期，請重新登入。', 'Your session has expired. Please log in again.'))

export type UserCall = Call & {user: Account}

/** Routes that only answer people who are signed in. */
export const forUsers = (routes: Record<string, (call: UserCall) => Reply | Promise<Reply>>): Routes =>
  Object.fromEntries(
    Object.entries(routes).map(([key, handler]): [string, Handler] => [
      key,
      call => (call.user ? handler({...call, user: call.user}) : signedOut(call)),
    ]),
  )

/** An item of a record that a caller names. */
export const itemOf = <Item>(items: Record<string, Item>, id: string | undefined): Item | undefined =>
  id !== undefined && Object.hasOwn(items, id) ? items[id] : undefined

export const say = (call: Call, chinese: string, english: string): string =>
  isChinese(call.locale) ? chinese : english

/** Addresses of the maker's pages stand in the seeds as Chinese paths; whoever reads English gets the English page. */
export const pageAddress = (call: Call, address: string): string =>
  address.replace(/^\/(zh-hk\/)?/, (_path, chinese) => `${call.origin}/${chinese ? say(call, 'zh-hk/', 'en/') : ''}`)

/** A moment as the back end writes it: "2026-01-31 18:05:00". */
export const timeText = (moment: number): string => {
  const at = new Date(moment)
  const two = (value: number) => String(value).padStart(2, '0')
  return (
    `${at.getFullYear()}-${two(at.getMonth() + 1)}-${two(at.getDate())} ` +
    `${two(at.getHours())}:${two(at.getMinutes())}:${two(at.getSeconds())}`
  )
}

/** So many minutes from now; before now when negative. */
export const localTime = (minutesFromNow = 0): string => timeText(now() + minutesFromNow * 60_000)

export const text = (call: Call, name: string): string => {
  const value = call.query[name] ?? call.body[name]
  return Array.isArray(value) ? String(value[0] ?? '') : value === undefined || value === null ? '' : String(value)
}

/** All values of a parameter that may come several times. */
export const texts = (call: Call, name: string): string[] => [call.query[name] ?? []].flat()

/** One page of a list as the app asks for it, always with the whole list's length. */
export const pageOf = (all: readonly unknown[], call: Call, defaultLimit = 10): Envelope => {
  const offset = Number(text(call, 'offset')) || 0
  const limit = Number(text(call, 'limit')) || defaultLimit
  return ok(all.slice(offset, offset + limit), {offset, totalCount: all.length})
}

export const isChinese = (locale: LocaleId): boolean => locale.startsWith('zh')

/** Addresses on this server stand in the data without its origin, which only a caller can tell. */
export const toJson = (value: unknown, origin: string): string =>
  JSON.stringify(value, (_key, part: unknown) =>
    typeof part === 'string' && /^\/(pictures|uploads)\//.test(part) ? origin + part : part,
  )
