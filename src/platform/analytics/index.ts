import {getAnalytics, logEvent, setAnalyticsCollectionEnabled, setUserId} from '@react-native-firebase/analytics'
import {
  getTrackingPermissionsAsync,
  requestTrackingPermissionsAsync,
  type PermissionResponse,
} from 'expo-tracking-transparency'
import {Mixpanel as MixpanelClient} from 'mixpanel-react-native'
import type {Params} from 'react-native-fbsdk-next'
import {FACEBOOK_APP_ID} from '@/buildSettings'
import {appState} from '../app-state'
import {device} from '../device'
import {hasFirebase} from '../firebase'
import type {FacebookEvents, FirebaseAnalytics, Mixpanel, Properties, TrackingAnswer, TrackingPermission} from './types'

// The SDK has an overload for each of its standard events; the app passes any name.
const logAnyEvent = logEvent as (analytics: ReturnType<typeof getAnalytics>, name: string, params?: Properties) => void

export const firebase: FirebaseAnalytics = {
  start: async () => {
    if (hasFirebase()) await setAnalyticsCollectionEnabled(getAnalytics(), true)
  },
  stop: () => {
    if (hasFirebase()) void setAnalyticsCollectionEnabled(getAnalytics(), false)
  },
  setUserId: userId => {
    if (hasFirebase()) void setUserId(getAnalytics(), userId)
  },
  event: (name, params) => {
    if (hasFirebase()) logAnyEvent(getAnalytics(), name, params)
  },
  screenView: name => {
    if (hasFirebase()) logAnyEvent(getAnalytics(), 'screen_view', {screen_name: name, screen_class: name})
  },
}

/** Facebook accepts only strings and numbers. */
const toParams = (params: Properties = {}): Params =>
  Object.fromEntries(
    Object.entries(params)
      .filter(([, value]) => value !== undefined && value !== null)
      .map(([key, value]) => [key, typeof value === 'number' ? value : String(value)]),
  )

/** The Facebook SDK crashes an app that loads it without an app id. */
const withFacebook = (use: (sdk: typeof import('react-native-fbsdk-next')) => void) => {
  if (FACEBOOK_APP_ID) void import('react-native-fbsdk-next').then(use)
}

export const facebookEvents: FacebookEvents = {
  start: () => withFacebook(({Settings}) => Settings.initializeSDK()),
  event: (name, params) => withFacebook(({AppEventsLogger}) => AppEventsLogger.logEvent(name, toParams(params))),
  purchase: (amount, currency, params) =>
    withFacebook(({AppEventsLogger}) => AppEventsLogger.logPurchase(amount, currency, toParams(params))),
  signOut: () => withFacebook(({LoginManager}) => LoginManager.logOut()),
}

let client: MixpanelClient | undefined

export const mixpanel: Mixpanel = {
  start: async key => {
    if (!key || client) return
    const trackAutomaticEvents = true
    const starting = new MixpanelClient(key, trackAutomaticEvents)
    await starting.init()
    client = starting
  },
  distinctId: async () => client?.getDistinctId(),
  registerSuper: properties => void client?.registerSuperProperties(properties),
  identify: userId => void client?.identify(userId),
  reset: () => void client?.reset(),
  track: (event, properties) => void client?.track(event, properties),
  setPeople: properties => void client?.getPeople().set(properties),
  setPeopleOnce: properties => void client?.getPeople().setOnce(properties),
  incrementPeople: properties => void client?.getPeople().increment(properties),
}

const toAnswer = ({granted, canAskAgain, status}: PermissionResponse): TrackingAnswer =>
  granted ? 'granted' : status === 'undetermined' ? 'askable' : canAskAgain ? 'refused' : 'blocked'

const untilInForeground = () =>
  new Promise<void>(resolve => {
    const release = appState.onChange(status => {
      if (status !== 'active') return
      release()
      resolve()
    })
  })

/**
 * iOS drops this prompt while another one is open, such as the one for notifications at the first start, so it is shown
 * again afterwards.
 */
const requestPermission = async (): Promise<TrackingAnswer> => {
  if (appState.current() !== 'active') await untilInForeground()
  const answer = toAnswer(await requestTrackingPermissionsAsync())
  if (answer !== 'askable') return answer
  await untilInForeground()
  return toAnswer(await requestTrackingPermissionsAsync())
}

export const trackingPermission: TrackingPermission = {
  check: async () => (device.os === 'ios' ? toAnswer(await getTrackingPermissionsAsync()) : 'unavailable'),
  request: async () => (device.os === 'ios' ? requestPermission() : 'unavailable'),
}

export type * from './types'
