import {CURRENT_ENV, SENTRY_DSN} from '@/buildSettings'
import {renderErrors} from '@/Component/layout/Boundary'
import {BugReporter} from '@/core/tracking/BugReporter'
import {facebookEvents} from '@/platform/analytics'
import {crash} from '@/platform/crash'
import {device} from '@/platform/device'
import {splash} from '@/platform/splash'

/** Runs once per process, before the first render. */
export function prepareProcess() {
  splash.keep()
  if (SENTRY_DSN) {
    crash.start({
      address: SENTRY_DSN,
      environment: CURRENT_ENV,
      release: `${device.bundleId}-${device.version}`,
      build: device.buildNumber,
    })
  }
  renderErrors.report = BugReporter.logError
  facebookEvents.start()
  // Libraries may log personal data. Errors go to the crash reports instead.
  if (!__DEV__) console.log = console.warn = console.error = () => {}
}
