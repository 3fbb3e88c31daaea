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

// The kit's names for its own events are many; ours are plain texts.
const tell = logEvent as (analytics: ReturnType<typeof getAnalytics>, name: string, params?: Properties) => void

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
    if (hasFirebase()) tell(getAnalytics(), name, params)
  },
  screenView: name => {
    if (hasFirebase()) tell(getAnalytics(), 'screen_view', {screen_name: name, screen_class: name})
  },
}

/** The service takes texts and numbers only. */
const flat = (params: Properties = {}): Params =>
  Object.fromEntries(
    Object.entries(params)
      .filter(([, value]) => value !== undefined && value !== null)
      .map(([key, value]) => [key, typeof value === 'number' ? value : String(value)]),
  )

/** The kit stops an app that loads it without an id. */
const withFacebook = (use: (kit: typeof import('react-native-fbsdk-next')) => void) => {
  if (FACEBOOK_APP_ID) void import('react-native-fbsdk-next').then(use)
}

export const facebookEvents: FacebookEvents = {
  start: () => withFacebook(({Settings}) => Settings.initializeSDK()),
  event: (name, params) => withFacebook(({AppEventsLogger}) => AppEventsLogger.logEvent(name, flat(params))),
  purchase: (amount, currency, params) =>
    withFacebook(({AppEventsLogger}) => AppEventsLogger.logPurchase(amount, currency, flat(params))),
  signOut: () => withFacebook(({LoginManager}) => LoginManager.logOut()),
}

let client: MixpanelClient | undefined

export const mixpanel: Mixpanel = {
  start: async key => {
    if (!key || client) return
    const countsVisits = true
    const starting = new MixpanelClient(key, countsVisits)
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

const untilInFront = () =>
  new Promise<void>(resolve => {
    const release = appState.onChange(status => {
      if (status !== 'active') return
      release()
      resolve()
    })
  })

/** An iPhone drops this question while another one is open, such as that about notifications at the first start. */
const ask = async (): Promise<TrackingAnswer> => {
  if (appState.current() !== 'active') await untilInFront()
  const answer = toAnswer(await requestTrackingPermissionsAsync())
  if (answer !== 'askable') return answer
  await untilInFront()
  return toAnswer(await requestTrackingPermissionsAsync())
}

export const trackingPermission: TrackingPermission = {
  check: async () => (device.os === 'ios' ? toAnswer(await getTrackingPermissionsAsync()) : 'unavailable'),
  ask: async () => (device.os === 'ios' ? ask() : 'unavailable'),
}

export type * from './types'
