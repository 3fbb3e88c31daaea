import type {Orientation} from './types'

/** A browser window keeps its shape. */
export const orientation: Orientation = {lock: async () => {}}

export type * from './types'
