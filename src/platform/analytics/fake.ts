import type {FacebookEvents, FirebaseAnalytics, Mixpanel, TrackingAnswer, TrackingPermission} from './types'

/** Every call in order: service, its name, then its arguments. */
export const fakeAnalytics = {
  calls: [] as [service: 'firebase' | 'facebook' | 'mixpanel', call: string, ...args: unknown[]][],
  distinctId: 'distinct-id' as string | undefined,
  permission: 'unavailable' as TrackingAnswer,
  /** What the pro answers when asked. */
  answer: 'granted' as TrackingAnswer,
}

const keep =
  (service: 'firebase' | 'facebook' | 'mixpanel', call: string) =>
  (...args: unknown[]) =>
    void fakeAnalytics.calls.push([service, call, ...args])
const keepLater =
  (service: 'firebase' | 'mixpanel', call: string) =>
  async (...args: unknown[]) =>
    keep(service, call)(...args)

export const firebase: FirebaseAnalytics = {
  start: keepLater('firebase', 'start'),
  stop: keep('firebase', 'stop'),
  setUserId: keep('firebase', 'setUserId'),
  event: keep('firebase', 'event'),
  screenView: keep('firebase', 'screenView'),
}

export const facebookEvents: FacebookEvents = {
  start: keep('facebook', 'start'),
  event: keep('facebook', 'event'),
  purchase: keep('facebook', 'purchase'),
  signOut: keep('facebook', 'signOut'),
}

export const mixpanel: Mixpanel = {
  start: keepLater('mixpanel', 'start'),
  distinctId: async () => fakeAnalytics.distinctId,
  registerSuper: keep('mixpanel', 'registerSuper'),
  identify: keep('mixpanel', 'identify'),
  reset: keep('mixpanel', 'reset'),
  track: keep('mixpanel', 'track'),
  setPeople: keep('mixpanel', 'setPeople'),
  setPeopleOnce: keep('mixpanel', 'setPeopleOnce'),
  incrementPeople: keep('mixpanel', 'incrementPeople'),
}

export const trackingPermission: TrackingPermission = {
  check: async () => fakeAnalytics.permission,
  ask: async () => (fakeAnalytics.permission = fakeAnalytics.answer),
}

export type * from './types'
