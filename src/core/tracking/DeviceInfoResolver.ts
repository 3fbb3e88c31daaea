import {device} from '@/platform/device'

let userAgent = ''
let appVersion = ''
let uniqueId = ''

/** Read at launch, so that requests don't have to wait for it. */
export const DeviceInfoResolver = {
  async setDeviceInfo() {
    try {
      userAgent = await device.getUserAgent()
      appVersion = device.version
      uniqueId = await device.getUniqueId()
    } catch {
      // Requests go out all the same, with what could be read.
    }
  },

  getDeviceInfo: () => ({userAgent, appVersion, uniqueId}),
}
