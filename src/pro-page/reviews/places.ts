import {GOOGLE_SERVICE_API_KEY_ANDROID, GOOGLE_SERVICE_API_KEY_IOS, MAPS_URL} from '@/buildSettings'
import {readJson} from '@/core'
import {device} from '@/platform/device'
import {http} from '@/platform/http'

// Looks up places and addresses. No screen of this app uses these functions.

const isIphone = device.os === 'ios'

export const GOOGLE_SERVICE_API_KEY = isIphone ? GOOGLE_SERVICE_API_KEY_IOS : GOOGLE_SERVICE_API_KEY_ANDROID

/** Identifies this app. The maps service accepts the key only from it. */
const identity = {[isIphone ? 'X-Ios-Bundle-Identifier' : 'x-android-cert']: device.bundleId}

type MapsRecord = Record<string, unknown>

async function fetchMaps(
  path: string,
  query: Record<string, string>,
  list: 'results' | 'predictions',
): Promise<MapsRecord[] | undefined> {
  const items = Object.entries({...query, key: GOOGLE_SERVICE_API_KEY}).map(
    ([name, value]) => `${name}=${encodeURIComponent(value)}`,
  )
  const {ok, status, text} = await http.send({
    method: 'GET',
    url: `${MAPS_URL}${path}?${items.join('&')}`,
    headers: identity,
  })
  if (!ok) throw new Error(`The maps service answers ${status}`)
  const found = (readJson(text) as MapsRecord | undefined)?.[list]
  return Array.isArray(found) ? (found as MapsRecord[]) : undefined
}

const geocode = (query: Record<string, string>) => fetchMaps('/maps/api/geocode/json', query, 'results')

/** The addresses at these coordinates, the most exact one first. */
export const searchAddressByCoords = async (latitude: number, longitude: number, language = 'en') =>
  (await geocode({latlng: `${latitude},${longitude}`, language})) ?? []

/** The best match for an address; undefined or empty if there is none. */
export async function getCoordsByAddress(address: string): Promise<MapsRecord | undefined> {
  const results = await geocode({address})
  return results ? results[0] : {}
}

/** Suggests places in one country for the beginning of a name. */
export const getPlaceAutoComplete = async (input: string, language = 'zh-hk', country = 'hk') =>
  (await fetchMaps(
    '/maps/api/place/autocomplete/json',
    {input, components: `country:${country}`, types: 'geocode', language},
    'predictions',
  )) ?? []
