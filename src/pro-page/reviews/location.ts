import {clock} from '@/platform/clock'
import {location} from '@/platform/location'
import {permissions} from '@/platform/permissions'
import {storage} from '@/platform/storage'

/** "denied" means that the app can still request the permission, "blocked" that it has been refused for good. */
export const checkPermissionStatus = () => permissions.check('location')

export const checkPermission = async () => (await checkPermissionStatus()) === 'granted'

export const requestPermission = async () => (await permissions.request('location')) === 'granted'

/** Whether the location may be used. Requests the permission if that has not been decided yet. */
export async function checkAndRequestPermission(): Promise<boolean> {
  const status = await checkPermissionStatus()
  return status === 'denied' ? requestPermission() : status === 'granted'
}

export const getCurrentPosition = () => location.current({timeoutMs: 15_000, maximumAgeMs: 10_000})

// No screen of this app uses `requestLocation` and `checkLocation`.

/** The parameters of a request that may depend on the phone's location. */
interface PlaceParams {
  sort?: string
  lat?: number
  lng?: number
}

/** Adds the phone's location to the parameters, if it can be determined. */
async function addPosition(params: PlaceParams): Promise<void> {
  const {latitude: lat, longitude: lng} = await getCurrentPosition().catch(() => ({latitude: 0, longitude: 0}))
  if (lat && lng) Object.assign(params, {lat, lng})
}

/** Adds the location if the list is sorted by distance, and requests the permission if necessary. */
export async function requestLocation(params: PlaceParams): Promise<void> {
  if (params.sort === 'distance' && (await checkAndRequestPermission())) await addPosition(params)
}

/** Adds the location only if the permission has already been granted. */
export async function checkLocation(params: PlaceParams): Promise<void> {
  if (await checkPermission()) await addPosition(params)
}

const QUIET_UNTIL = 'get-user-location-expiredTime'
const HOUR_MS = 60 * 60_000

/** Whether to show the dialog that leads to the phone's settings. Returns true at most once an hour. */
export async function showLocationSettingsDialog(): Promise<boolean> {
  const quietUntil = Number(await storage.get(QUIET_UNTIL))
  if (quietUntil > clock.now()) return false
  void storage.set(QUIET_UNTIL, String(clock.now() + HOUR_MS))
  return true
}
