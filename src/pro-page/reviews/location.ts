import {clock} from '@/platform/clock'
import {location} from '@/platform/location'
import {permissions} from '@/platform/permissions'
import {storage} from '@/platform/storage'

/** "denied" is not decided yet: the phone asks when the app does. "blocked" is refused for good. */
export const checkPermissionStatus = () => permissions.check('location')

export const checkPermission = async () => (await checkPermissionStatus()) === 'granted'

export const requestPermission = async () => (await permissions.request('location')) === 'granted'

/** Asks only whoever has not decided yet. */
export async function checkAndRequestPermission(): Promise<boolean> {
  const status = await checkPermissionStatus()
  return status === 'denied' ? requestPermission() : status === 'granted'
}

export const getCurrentPosition = () => location.current({timeoutMs: 15_000, maximumAgeMs: 10_000})

/** Of a request for what lies near. */
interface PlaceParams {
  sort?: string
  lat?: number
  lng?: number
}

/** Writes the phone's place into the request. Without one the request goes out as it is. */
async function addPosition(params: PlaceParams): Promise<void> {
  const {latitude: lat, longitude: lng} = await getCurrentPosition().catch(() => ({latitude: 0, longitude: 0}))
  if (lat && lng) Object.assign(params, {lat, lng})
}

/** For a list that is sorted by distance. */
export async function requestLocation(params: PlaceParams): Promise<void> {
  if (params.sort === 'distance' && (await checkAndRequestPermission())) await addPosition(params)
}

/** Only where the phone's place may be used already: nobody is asked. */
export async function checkLocation(params: PlaceParams): Promise<void> {
  if (await checkPermission()) await addPosition(params)
}

const QUIET_UNTIL = 'get-user-location-expiredTime'
const HOUR_MS = 60 * 60_000

/** Whether the way to the phone's settings may be offered now: at most once an hour. */
export async function showLocationSettingsDialog(): Promise<boolean> {
  const quietUntil = Number(await storage.get(QUIET_UNTIL))
  if (quietUntil > clock.now()) return false
  void storage.set(QUIET_UNTIL, String(clock.now() + HOUR_MS))
  return true
}
