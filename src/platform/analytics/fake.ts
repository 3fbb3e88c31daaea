import type {FacebookEvents, FirebaseAnalytics, Mixpanel, TrackingAnswer, TrackingPermission} from './types'

/** Every call in order: service, its name, then its arguments. */
export const fakeAnalytics = {
  calls: [] as [service: 'firebase' | 'facebook' | 'mixpanel', call: string, ...args: unknown[]][],
  distinctId: 'distinct-id' as string | undefined,
  permission: 'unavailable' as TrackingAnswer,
  /** What the pro answers when asked. */
  answer: 'granted' as TrackingAnswer,
}

const record =
  (service: 'firebase' | 'facebook' | 'mixpanel', call: string) =>
  (...args: unknown[]) =>
    void fakeAnalytics.calls.push([service, call, ...args])
const recordAsync =
  (service: 'firebase' | 'mixpanel', call: string) =>
  async (...args: unknown[]) =>
    record(service, call)(...args)

export const firebase: FirebaseAnalytics = {
  start: recordAsync('firebase', 'start'),
  stop: record('firebase', 'stop'),
  setUserId: record('firebase', 'setUserId'),
  event: record('firebase', 'event'),
  screenView: record('firebase', 'screenView'),
}

export const facebookEvents: FacebookEvents = {
  start: record('facebook', 'start'),
  event: record('facebook', 'event'),
  purchase: record('facebook', 'purchase'),
  signOut: record('facebook', 'signOut'),
}

export const mixpanel: Mixpanel = {
  start: recordAsync('mixpanel', 'start'),
  distinctId: async () => fakeAnalytics.distinctId,
  registerSuper: record('mixpanel', 'registerSuper'),
  identify: record('mixpanel', 'identify'),
  reset: record('mixpanel', 'reset'),
  track: record('mixpanel', 'track'),
  setPeople: record('mixpanel', 'setPeople'),
  setPeopleOnce: record('mixpanel', 'setPeopleOnce'),
  incrementPeople: record('mixpanel', 'incrementPeople'),
}

export const trackingPermission: TrackingPermission = {
  check: async () => fakeAnalytics.permission,
  request: async () => (fakeAnalytics.permission = fakeAnalytics.answer),
}

export type * from './types'
