import {getCrashlytics, setUserId} from '@react-native-firebase/crashlytics'
import * as Sentry from '@sentry/react-native'
import {hasFirebase} from '../firebase'
import type {CrashReporter} from './types'
import {withoutQueries, withoutQuery} from './withoutQueries'

let isOn = false

export const crash: CrashReporter = {
  start: ({address, environment, release, build}) => {
    if (!address) return
    Sentry.init({
      dsn: address,
      environment,
      release,
      dist: build,
      tracesSampleRate: 1,
      enableAutoPerformanceTracing: true,
      enableAppStartTracking: true,
      enableNativeFramesTracking: true,
      enableStallTracking: true,
      enableUserInteractionTracing: true,
      beforeBreadcrumb: withoutQuery,
      beforeSend: withoutQueries,
      beforeSendTransaction: withoutQueries,
    })
    isOn = true
  },
  breadcrumb: (message, category) => void (isOn && Sentry.addBreadcrumb({message, category})),
  exception: error => void (isOn && Sentry.captureException(error)),
  message: (text, level) => void (isOn && Sentry.captureMessage(text, level)),
  setUser: userId => {
    if (isOn) Sentry.setUser(userId === null ? null : {id: userId})
    if (hasFirebase()) void setUserId(getCrashlytics(), userId ?? '')
  },
  setTag: (key, value) => void (isOn && Sentry.setTag(key, value)),
}

export type * from './types'
