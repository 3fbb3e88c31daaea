import {GOOGLE_SERVICE_API_KEY_ANDROID, GOOGLE_SERVICE_API_KEY_IOS, MAPS_URL} from '@/buildSettings'
import {readJson} from '@/core'
import {device} from '@/platform/device'
import {http} from '@/platform/http'

const isIphone = device.os === 'ios'

export const GOOGLE_SERVICE_API_KEY = isIphone ? GOOGLE_SERVICE_API_KEY_IOS : GOOGLE_SERVICE_API_KEY_ANDROID

/** What the key serves: the maps service answers no other app. */
const identity = {[isIphone ? 'X-Ios-Bundle-Identifier' : 'x-android-cert']: device.bundleId}

/** An address or place as the maps service gives it. */
type MapsRecord = Record<string, unknown>

async function ask(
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

const geocode = (query: Record<string, string>) => ask('/maps/api/geocode/json', query, 'results')

/** The addresses at a place, the most exact one first. */
export const searchAddressByCoords = async (latitude: number, longitude: number, language = 'en') =>
  (await geocode({latlng: `${latitude},${longitude}`, language})) ?? []

/** Where an address lies; nothing when nobody knows it. */
export async function getCoordsByAddress(address: string): Promise<MapsRecord | undefined> {
  const results = await geocode({address})
  return results ? results[0] : {}
}

/** Places of one country whose names begin as the text does. */
export const getPlaceAutoComplete = async (input: string, language = 'zh-hk', country = 'hk') =>
  (await ask(
    '/maps/api/place/autocomplete/json',
    {input, components: `country:${country}`, types: 'geocode', language},
    'predictions',
  )) ?? []
