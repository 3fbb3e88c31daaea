import {
  addUpdatesStateChangeListener,
  checkForUpdateAsync,
  fetchUpdateAsync,
  isEmbeddedLaunch,
  isEnabled,
  reloadAsync,
  setUpdateRequestHeadersOverride,
  updateId,
} from 'expo-updates'
import {device} from '../device'
import {http} from '../http'
import {isNewer} from './versions'
import type {UpdateMeta, Updates} from './types'

let latest: UpdateMeta | null = null

/** The first 8 characters of an update's id, short enough for the pro to read out to customer service. */
const metaOf = (id: string): UpdateMeta => ({label: id.slice(0, 8)})

const iphoneStore = async () => {
  const reply = await http.send({
    method: 'GET',
    url: `https://itunes.apple.com/lookup?country=hk&bundleId=${device.bundleId}`,
  })
  const found = (JSON.parse(reply.text) as {results: {version: string; trackViewUrl: string}[]}).results[0]
  if (!found) throw new Error('The store does not know this app')
  return {version: found.version, storeUrl: found.trackViewUrl}
}

const androidStore = async () => {
  const storeUrl = `https://play.google.com/store/apps/details?id=${device.bundleId}`
  const reply = await http.send({method: 'GET', url: storeUrl}).catch(() => null)
  // The store has no API for this, so the version is read from its page. Even without it the page's URL is useful.
  const version = /\[\[\["(\d+(?:\.\d+)+)"\]\]/.exec(reply?.text ?? '')?.[1] ?? '0'
  return {version, storeUrl}
}

export const updates: Updates = {
  running: async () => (isEmbeddedLaunch || !updateId ? null : metaOf(updateId)),
  latest: async () => latest,
  sync: async ({key, onStatus, onProgress}) => {
    if (!isEnabled || !key) return onStatus('upToDate')
    try {
      onStatus('checking')
      // Only headers that the build declares can be changed: see `updates` in app.config.ts.
      setUpdateRequestHeadersOverride({'expo-channel-name': key})
      const found = await checkForUpdateAsync()
      // A withdrawn update is replaced by the version that is built into the app.
      const isWithdrawn = found.isRollBackToEmbedded && !isEmbeddedLaunch
      if (!found.isAvailable && !isWithdrawn) return onStatus('upToDate')
      latest = found.manifest ? metaOf(found.manifest.id) : null
      onStatus('downloading')
      const progress = addUpdatesStateChangeListener(({context}) => onProgress(context.downloadProgress, 1))
      await fetchUpdateAsync().finally(() => progress.remove())
      onStatus('installing')
      await reloadAsync()
      onStatus('installed')
    } catch {
      // The caller reports the failure, together with `latest`.
      onStatus('failed')
    }
  },
  // Nothing to delete: the next download replaces one that was not installed.
  clearDownloads: async () => void (latest = null),
  checkStore: async () => {
    const {version, storeUrl} = await (device.os === 'ios' ? iphoneStore() : androidStore())
    return {isNeeded: isNewer(version, device.version), storeUrl}
  },
}

export {isNewer} from './versions'
export type * from './types'
