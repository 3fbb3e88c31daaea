import {CURRENT_ENV, SENTRY_DSN} from '@/buildSettings'
import {leftOut} from '@/Component/layout/Boundary'
import {BugReporter} from '@/core/tracking/BugReporter'
import {facebookEvents} from '@/platform/analytics'
import {crash} from '@/platform/crash'
import {device} from '@/platform/device'
import {splash} from '@/platform/splash'

/** Once for each process, before anything is drawn. */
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
  leftOut.report = BugReporter.logError
  facebookEvents.start()
  // What libraries write there may hold a person's data; faults go to the crash reports.
  if (!__DEV__) console.log = console.warn = console.error = () => {}
}
