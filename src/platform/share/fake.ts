import type {Share} from './types'

export const fakeShare = {shared: [] as Parameters<Share>[0][]}

export const share: Share = async content => void fakeShare.shared.push(content)

export type * from './types'
