import type {AlipayHkApp, AlipayResult} from './types'

export const fakeAlipay = {result: {success: true} as AlipayResult}

export const AlipayHk: AlipayHkApp = {alipay: async () => fakeAlipay.result}

export type * from './types'
