import {CURRENT_ENV} from '@/buildSettings'
import {crash} from '@/platform/crash'

const isSilent = () => CURRENT_ENV === 'DEV'

/** Sends errors and breadcrumbs to the crash reports. On a developer's machine nothing is sent. */
export const BugReporter = {
  captureBreadcrumb(message: string, category?: string) {
    if (!isSilent()) crash.breadcrumb(message, category || 'action')
  },

  logError(error: unknown) {
    if (!isSilent()) crash.exception(error instanceof Error ? error : new Error(describe(error)))
  },

  /** Deliberately does nothing: for expected errors that don't belong in the reports. */
  logMessage(_message: unknown, _level?: 'info' | 'warning' | 'error') {},

  logCodePushUpdateFail(message: string) {
    if (!isSilent()) crash.message(message, 'warning')
  },

  /** Without an id, further reports are anonymous again. */
  async setUser(userId?: string) {
    if (!isSilent()) crash.setUser(userId || null)
  },
}

function describe(value: unknown) {
  if (typeof value === 'string') return value
  const {message, errorMessage} = (value ?? {}) as {message?: unknown; errorMessage?: unknown}
  return String(message ?? errorMessage ?? value)
}
