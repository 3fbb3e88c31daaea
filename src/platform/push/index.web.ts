import {phoneEvents, track} from '../browser/phone'
import type {Push} from './types'

export const push: Push = {
  canStartApp: false,
  start: appId => track('push', 'start', appId),
  onClick: phoneEvents.push.on,
  showInForeground: () => track('push', 'showInForeground'),
  logIn: externalId => track('push', 'logIn', externalId),
  logOut: () => track('push', 'logOut'),
  addTag: (key, value) => track('push', 'addTag', key, value),
  removeTag: key => track('push', 'removeTag', key),
  optIn: () => track('push', 'optIn'),
}

export type * from './types'
