import type {CopyText} from './types'

export const copyText: CopyText = text => navigator.clipboard.writeText(text)

export type * from './types'
