import {paramOf, rawJson} from '../kit'
import type {Call, Routes} from '../kit'

/** Places of the fake maps service, which needs no session and replies without an envelope. */
const places = [
  {
    id: 'central',
    zh: '香港中環皇后大道中',
    en: "Queen's Road Central, Central, Hong Kong",
    lat: 22.2819,
    lng: 114.1558,
  },
  {id: 'mongkok', zh: '香港旺角彌敦道', en: 'Nathan Road, Mong Kok, Hong Kong', lat: 22.3193, lng: 114.1694},
  {id: 'shatin', zh: '香港沙田正街', en: 'Sha Tin Centre Street, Sha Tin, Hong Kong', lat: 22.3814, lng: 114.1889},
  {id: 'tuenmun', zh: '香港屯門屯順街', en: 'Tuen Shun Street, Tuen Mun, Hong Kong', lat: 22.3936, lng: 113.9766},
]
type Place = (typeof places)[number]

const nameOf = (place: Place, call: Call) => (paramOf(call, 'language').startsWith('zh') ? place.zh : place.en)

const placesWith = (words: string) =>
  places.filter(({zh, en}) => words && `${zh} ${en}`.toLowerCase().includes(words.toLowerCase()))

const nearest = (coordinates: string) => {
  const [lat = 0, lng = 0] = coordinates.split(',').map(Number)
  const distance = (place: Place) => Math.hypot(place.lat - lat, place.lng - lng)
  return [...places].sort((a, b) => distance(a) - distance(b)).slice(0, 1)
}

export const mapsRoutes: Routes = {
  'GET /maps/api/geocode/json': call =>
    rawJson({
      results: (paramOf(call, 'latlng') ? nearest(paramOf(call, 'latlng')) : placesWith(paramOf(call, 'address'))).map(
        place => ({
          place_id: place.id,
          formatted_address: nameOf(place, call),
          geometry: {location: {lat: place.lat, lng: place.lng}},
        }),
      ),
    }),
  'GET /maps/api/place/autocomplete/json': call =>
    rawJson({
      predictions: placesWith(paramOf(call, 'input')).map(place => ({
        place_id: place.id,
        description: nameOf(place, call),
      })),
    }),
}
