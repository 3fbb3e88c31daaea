import type {CrashReporter} from './types'

/** Every call in order: its name, then its arguments. */
export const fakeCrash = {calls: [] as [name: keyof CrashReporter, ...args: unknown[]][]}

const record =
  (name: keyof CrashReporter) =>
  (...args: unknown[]) =>
    void fakeCrash.calls.push([name, ...args])

export const crash: CrashReporter = {
  start: record('start'),
  followScreens: record('followScreens'),
  breadcrumb: record('breadcrumb'),
  exception: record('exception'),
  message: record('message'),
  setUser: record('setUser'),
  setTag: record('setTag'),
}

export type * from './types'
