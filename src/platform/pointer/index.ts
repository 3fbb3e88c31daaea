import type {Pointer} from './types'

/** On a phone a press counts for the element on which it began, even if that has moved. */
export const pointer: Pointer = {afterPress: run => run()}

export type * from './types'
