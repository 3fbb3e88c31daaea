import type {Location, Position} from './types'

export const fakeLocation = {
  /** Null if it cannot be found. */
  position: null as Position | null,
}

export const location: Location = {
  current: async () => {
    if (!fakeLocation.position) throw new Error('The position was not found in time')
    return fakeLocation.position
  },
}

export type * from './types'
