import type {WebSocket} from 'ws'
import {withClockOf} from './clock'
import {features} from './features'
import type {WorldData} from './features'
import {deleteFiles, saveFile} from './files'
import type {World} from './kit'

export interface LoggedRequest {
  method: string
  path: string
  query: Record<string, string | string[]>
  headers: Record<string, string>
  cookies: Record<string, string>
  body: unknown
  /** Unix time in ms. */
  at: number
}

/** How the next calls to a path fail. With `delay` alone they succeed late. */
export interface Failure {
  /** A "*" at the end matches everything below the path. */
  path: string
  method?: string
  times: number
  status?: number
  errorCode?: string
  errorMessage?: string
  /** Milliseconds. */
  delay?: number
  /** Closes the connection without a reply. */
  drop?: boolean
}

/** A world with what only the server and its controls use. */
export interface ServedWorld extends World {
  requests: LoggedRequest[]
  failures: Failure[]
  /** Starts over with fresh seeds, at the given time or now. */
  reset(time?: number): void
}

type LiveEvent = {type: string; [field: string]: unknown}

/** Enough for the longest test; a world used by hand may run for days. */
const MAX_LOGGED_REQUESTS = 5000

/** Copied through JSON, since seeds share text objects: a patch must not reach other records or worlds. */
const seedAll = () => {
  const seeds = Object.entries(features).map(
    ([name, feature]) => [name, 'seed' in feature ? feature.seed() : undefined] as const,
  )
  return JSON.parse(JSON.stringify(Object.fromEntries(seeds))) as WorldData
}

const makeWorld = (name: string): ServedWorld => {
  const series = new Map<string, number>()
  /** For each open event request, oldest first, a function that sends its reply. */
  const openEventRequests = new Set<() => void>()
  let events: LiveEvent[] = []

  return {
    name,
    data: seedAll(),
    requests: [],
    failures: [],
    ahead: 0,
    sockets: new Set<WebSocket>(),
    refusesSockets: false,
    nextId(of) {
      const next = (series.get(of) ?? 0) + 1
      series.set(of, next)
      return next
    },
    saveFile: file => saveFile(name, file),
    pushEvent(event) {
      events.push(event)
      const [sendReply] = openEventRequests
      sendReply?.()
    },
    takeEvents: (longest, signal) =>
      new Promise(resolve => {
        const finish = () => {
          clearTimeout(timer)
          signal.removeEventListener('abort', finish)
          openEventRequests.delete(finish)
          // A caller that hung up must not take the events with it.
          const taken = signal.aborted ? [] : events
          if (!signal.aborted) events = []
          resolve(taken)
        }
        const timer = setTimeout(finish, longest)
        signal.addEventListener('abort', finish)
        openEventRequests.add(finish)
        if (events.length || signal.aborted) finish()
      }),
    reset(time = Date.now()) {
      this.ahead = time - Date.now()
      this.data = withClockOf(this, seedAll)
      this.requests = []
      this.failures = []
      this.refusesSockets = false
      series.clear()
      events = []
      deleteFiles(name)
    },
  }
}

const worlds = new Map<string, ServedWorld>()

export const worldNamed = (name: string): ServedWorld => {
  const existing = worlds.get(name)
  if (existing) return existing
  const world = makeWorld(name)
  worlds.set(name, world)
  return world
}

export const logRequest = (world: ServedWorld, request: LoggedRequest): void => {
  world.requests.push(request)
  if (world.requests.length > MAX_LOGGED_REQUESTS) world.requests.splice(0, MAX_LOGGED_REQUESTS / 10)
}

export const samePath = (a: string, b: string): boolean => a.replace(/\/+$/, '') === b.replace(/\/+$/, '')

/** The failure that a test ordered for this call, if any. It counts as used. */
export const takeFailure = (world: ServedWorld, method: string, path: string): Failure | undefined => {
  const found = world.failures.find(
    failure =>
      (!failure.method || failure.method.toUpperCase() === method) &&
      (failure.path.endsWith('*') ? path.startsWith(failure.path.slice(0, -1)) : samePath(failure.path, path)),
  )
  if (!found) return undefined
  found.times -= 1
  if (found.times <= 0) world.failures = world.failures.filter(failure => failure !== found)
  return found
}

type Json = {[key: string]: unknown}
const isRecord = (value: unknown): value is Json => typeof value === 'object' && value !== null && !Array.isArray(value)

/** JSON merge patch: null removes, records merge, all else replaces. */
export const mergePatch = (target: Json, patch: Json): void => {
  for (const [key, value] of Object.entries(patch)) {
    if (key === '__proto__') continue
    const current = target[key]
    if (value === null) delete target[key]
    else if (isRecord(value)) {
      const merged = isRecord(current) ? current : {}
      mergePatch(merged, value)
      target[key] = merged
    } else target[key] = value
  }
}
