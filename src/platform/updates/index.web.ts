import {phone} from '../browser/phone'
import type {Updates} from './types'

export const updates: Updates = {
  running: async () => phone.updates.running,
  latest: async () => phone.updates.latest,
  sync: async ({onStatus}) => {
    onStatus('checking')
    onStatus('upToDate')
  },
  clearDownloads: async () => {},
  checkStore: async () => ({isNeeded: phone.updates.isNeeded, storeUrl: phone.updates.storeUrl}),
}

export {isNewer} from './versions'
export type * from './types'
