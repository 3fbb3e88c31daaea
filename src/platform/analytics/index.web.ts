import {track} from '../browser/phone'
import type {FacebookEvents, FirebaseAnalytics, Mixpanel, TrackingPermission} from './types'

export const firebase: FirebaseAnalytics = {
  start: async () => track('firebase', 'start'),
  stop: () => track('firebase', 'stop'),
  setUserId: userId => track('firebase', 'setUserId', userId),
  event: (name, params) => track('firebase', 'event', name, params),
  screenView: name => track('firebase', 'screenView', name),
}

export const facebookEvents: FacebookEvents = {
  start: () => track('facebook', 'start'),
  event: (name, params) => track('facebook', 'event', name, params),
  purchase: (amount, currency, params) => track('facebook', 'purchase', amount, currency, params),
  signOut: () => track('facebook', 'signOut'),
}

export const mixpanel: Mixpanel = {
  start: async key => track('mixpanel', 'start', key),
  distinctId: async () => 'browser',
  registerSuper: properties => track('mixpanel', 'registerSuper', properties),
  identify: userId => track('mixpanel', 'identify', userId),
  reset: () => track('mixpanel', 'reset'),
  track: (event, properties) => track('mixpanel', 'track', event, properties),
  setPeople: properties => track('mixpanel', 'setPeople', properties),
  setPeopleOnce: properties => track('mixpanel', 'setPeopleOnce', properties),
  incrementPeople: properties => track('mixpanel', 'incrementPeople', properties),
}

export const trackingPermission: TrackingPermission = {
  check: async () => 'unavailable',
  request: async () => 'unavailable',
}

export type * from './types'
