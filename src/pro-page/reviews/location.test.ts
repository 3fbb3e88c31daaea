import {fakeHttp} from '@/platform/http/fake'
import {fakeLocation} from '@/platform/location/fake'
import {fakePermissions} from '@/platform/permissions/fake'
import type {PermissionAnswer} from '@/platform/permissions/types'
import {checkLocation, requestLocation} from './location'
import {getCoordsByAddress, getPlaceAutoComplete, searchAddressByCoords} from './places'

const here = {latitude: 22.3, longitude: 114.2}
const found = {lat: 22.3, lng: 114.2}

test.each<[PermissionAnswer, string, typeof here | null, afterRequest: object, afterCheck: object, dialogs: number]>([
  ['granted', 'distance', here, found, found, 0],
  ['denied', 'distance', here, found, {}, 1],
  ['blocked', 'distance', here, {}, {}, 0],
  ['granted', 'recom', here, {}, found, 0],
  ['granted', 'distance', null, {}, {}, 0],
  ['granted', 'distance', {latitude: 0, longitude: 10}, {}, {}, 0],
])(
  'permission %s, sorted by %s, phone at %j: requestLocation adds %j, checkLocation adds %j',
  async (answer, sort, position, afterRequest, afterCheck, dialogs) => {
    fakeLocation.position = position
    const paramsAfter = async (add: typeof requestLocation) => {
      Object.assign(fakePermissions, {answers: {location: answer}, whenAsked: {location: 'granted'}, requested: []})
      const params = {sort}
      await add(params)
      return params
    }
    expect(await paramsAfter(checkLocation)).toEqual({sort, ...afterCheck})
    expect(fakePermissions.requested).toEqual([])
    expect(await paramsAfter(requestLocation)).toEqual({sort, ...afterRequest})
    expect(fakePermissions.requested).toHaveLength(dialogs)
  },
)

test('requests to the maps service carry no session headers, and an empty reply is not an error', async () => {
  fakeHttp.requests = []
  fakeHttp.reply = () => ({json: {results: [{place_id: 'a'}], predictions: [{place_id: 'b'}]}})
  expect(await searchAddressByCoords(22.3, 114.2)).toEqual([{place_id: 'a'}])
  expect(await getCoordsByAddress('彌敦道 & 1')).toEqual({place_id: 'a'})
  expect(await getPlaceAutoComplete('旺')).toEqual([{place_id: 'b'}])
  expect(fakeHttp.requests.map(({url}) => decodeURIComponent(url).replace(/^.*\/maps\/api/, ''))).toEqual([
    '/geocode/json?latlng=22.3,114.2&language=en&key=',
    '/geocode/json?address=彌敦道 & 1&key=',
    '/place/autocomplete/json?input=旺&components=country:hk&types=geocode&language=zh-hk&key=',
  ])
  expect(Object.keys(fakeHttp.requests[0]?.headers ?? {})).toEqual(['x-android-cert'])

  fakeHttp.reply = () => ({json: {status: 'REQUEST_DENIED'}})
  expect([await searchAddressByCoords(1, 1), await getCoordsByAddress('x'), await getPlaceAutoComplete('x')]).toEqual([
    [],
    {},
    [],
  ])
  fakeHttp.reply = () => ({status: 500})
  await expect(getCoordsByAddress('x')).rejects.toThrow()
})
