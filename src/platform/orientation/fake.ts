import type {Orientation} from './types'

export const fakeOrientation = {current: 'portrait' as 'portrait' | 'landscape'}

export const orientation: Orientation = {lock: async to => void (fakeOrientation.current = to)}

export type * from './types'
