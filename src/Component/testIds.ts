import {device} from '@/platform/device'

const prefix = `${device.bundleId}:id/`

/** A test id in the form that the phone's test tools need: on Android it starts with the app's bundle id. */
export function getTestID(id?: unknown): {testID?: string} {
  if (typeof id !== 'string' || !id) return {}
  const plain = id.startsWith(prefix) ? id.slice(prefix.length) : id
  return {testID: device.os === 'android' ? prefix + plain : plain}
}
export const tID = getTestID
