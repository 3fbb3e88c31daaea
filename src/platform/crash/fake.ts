import type {CrashReporter} from './types'

/** Every call in order: its name, then its arguments. */
export const fakeCrash = {calls: [] as [name: keyof CrashReporter, ...args: unknown[]][]}

const keep =
  (name: keyof CrashReporter) =>
  (...args: unknown[]) =>
    void fakeCrash.calls.push([name, ...args])

export const crash: CrashReporter = {
  start: keep('start'),
  followScreens: keep('followScreens'),
  breadcrumb: keep('breadcrumb'),
  exception: keep('exception'),
  message: keep('message'),
  setUser: keep('setUser'),
  setTag: keep('setTag'),
}

export type * from './types'
