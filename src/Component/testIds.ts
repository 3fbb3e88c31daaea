import {device} from '@/platform/device'

const prefix = `${device.bundleId}:id/`

/** The phone's form of a test id: Android's tools want it to begin with the app's own id. */
export function getTestID(id?: unknown): {testID?: string} {
  if (typeof id !== 'string' || !id) return {}
  const plain = id.startsWith(prefix) ? id.slice(prefix.length) : id
  return {testID: device.os === 'android' ? prefix + plain : plain}
}
export const tID = getTestID
