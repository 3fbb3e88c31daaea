import type {Location, Position} from './types'

export const fakeLocation = {
  /** Null when the phone does not find it. */
  position: null as Position | null,
}

export const location: Location = {
  current: async () => {
    if (!fakeLocation.position) throw new Error('The phone does not find its place')
    return fakeLocation.position
  },
}

export type * from './types'
