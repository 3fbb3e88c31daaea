import {getCrashlytics, setUserId} from '@react-native-firebase/crashlytics'
import * as Sentry from '@sentry/react-native'
import {hasFirebase} from '../firebase'
import type {CrashReporter} from './types'
import {withoutQueries, withoutQuery} from './withoutQueries'

/**
 * On an iPhone the native SDK reports its crashes itself, without the filters below. So it must not record requests,
 * whose URLs may hold a secret. The option is missing from the types, which cover only the JavaScript side.
 */
const iphoneOptions = {enableNetworkBreadcrumbs: false}

let isOn = false
let screens: ReturnType<typeof Sentry.reactNavigationIntegration> | undefined

export const crash: CrashReporter = {
  start: ({address, environment, release, build}) => {
    if (!address) return
    screens = Sentry.reactNavigationIntegration()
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
      integrations: [screens],
      ...iphoneOptions,
      beforeBreadcrumb: withoutQuery,
      beforeSend: withoutQueries,
      beforeSendTransaction: withoutQueries,
    })
    isOn = true
  },
  followScreens: container => screens?.registerNavigationContainer(container),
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
