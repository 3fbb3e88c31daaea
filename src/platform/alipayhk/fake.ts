import type {AlipayHkApp} from './types'

export const AlipayHk: AlipayHkApp = {alipay: async () => ({success: true})}

export type * from './types'
