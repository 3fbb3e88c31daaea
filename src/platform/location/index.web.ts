import type {Location} from './types'

export const location: Location = {
  current: ({timeoutMs: timeout, maximumAgeMs: maximumAge}) =>
    new Promise((resolve, reject) =>
      navigator.geolocation.getCurrentPosition(({coords}) => resolve(coords), reject, {
        enableHighAccuracy: true,
        timeout,
        maximumAge,
      }),
    ),
}

export type * from './types'
