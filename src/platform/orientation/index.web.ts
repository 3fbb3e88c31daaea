import type {Orientation} from './types'

/** A browser window cannot be turned. */
export const orientation: Orientation = {lock: async () => {}}

export type * from './types'
