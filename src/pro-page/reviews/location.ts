import {clock} from '@/platform/clock'
import {permissions} from '@/platform/permissions'
import {storage} from '@/platform/storage'

/** "denied" is not decided yet: the phone asks when the app does. "blocked" is refused for good. */
export const checkPermissionStatus = () => permissions.check('location')

export const requestPermission = async () => (await permissions.request('location')) === 'granted'

const QUIET_UNTIL = 'get-user-location-expiredTime'
const HOUR_MS = 60 * 60_000

/** Whether the way to the phone's settings may be offered now: at most once an hour. */
export async function showLocationSettingsDialog(): Promise<boolean> {
  const quietUntil = Number(await storage.get(QUIET_UNTIL))
  if (quietUntil > clock.now()) return false
  void storage.set(QUIET_UNTIL, String(clock.now() + HOUR_MS))
  return true
}
