import type {UpdateMeta, Updates} from './types'

type SyncOptions = Parameters<Updates['sync']>[0]

export const fakeUpdates = {
  running: null as UpdateMeta | null,
  latest: null as UpdateMeta | null,
  store: {isNeeded: false, storeUrl: 'https://store.example.com/app'} as
    Awaited<ReturnType<Updates['checkStore']>> | Error,
  sync: (({onStatus}) => onStatus('upToDate')) as (options: SyncOptions) => void | Promise<void>,
  cleared: 0,
}

export const updates: Updates = {
  running: async () => fakeUpdates.running,
  latest: async () => fakeUpdates.latest,
  sync: async options => fakeUpdates.sync(options),
  clearDownloads: async () => void fakeUpdates.cleared++,
  checkStore: async () => {
    if (fakeUpdates.store instanceof Error) throw fakeUpdates.store
    return fakeUpdates.store
  },
}

export {isNewer} from './versions'
export type * from './types'
