import type {CopyText} from './types'

export const fakeClipboard = {text: ''}

export const copyText: CopyText = async text => void (fakeClipboard.text = text)

export type * from './types'
