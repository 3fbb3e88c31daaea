import {track} from '../browser/phone'
import type {CrashReporter} from './types'

export const crash: CrashReporter = {
  start: options => track('crash', 'start', options),
  followScreens: () => {},
  breadcrumb: (message, category) => track('crash', 'breadcrumb', message, category),
  exception: error => track('crash', 'exception', error instanceof Error ? `${error.name}: ${error.message}` : error),
  message: (text, level) => track('crash', 'message', text, level),
  setUser: userId => track('crash', 'setUser', userId),
  setTag: (key, value) => track('crash', 'setTag', key, value),
}

export type * from './types'
