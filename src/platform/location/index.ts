import {Accuracy, getCurrentPositionAsync, getLastKnownPositionAsync} from 'expo-location'
import {clock} from '../clock'
import type {Location} from './types'

/** How accurate the last known position must be to be used, in metres. */
const REQUIRED_ACCURACY = 100

export const location: Location = {
  current: async ({timeoutMs, maximumAgeMs}) => {
    const lastPosition = await getLastKnownPositionAsync({maxAge: maximumAgeMs, requiredAccuracy: REQUIRED_ACCURACY})
    if (lastPosition) return lastPosition.coords
    let stop = () => {}
    const tooLate = new Promise<never>((_, reject) => {
      stop = clock.after(timeoutMs, () => reject(new Error('The position was not found in time')))
    })
    const {coords} = await Promise.race([getCurrentPositionAsync({accuracy: Accuracy.High}), tooLate]).finally(() =>
      stop(),
    )
    return coords
  },
}

export type * from './types'
