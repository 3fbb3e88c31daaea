import type {Pointer} from './types'

/** A phone's press belongs to what it began on. */
export const pointer: Pointer = {afterPress: run => run()}

export type * from './types'
