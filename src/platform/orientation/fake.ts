import type {Orientation} from './types'

export const orientation: Orientation = {lock: async () => {}}

export type * from './types'
