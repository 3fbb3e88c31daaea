import type {Cookies} from './types'

export const fakeCookies = {cleared: 0}

export const cookies: Cookies = {clearAll: async () => void fakeCookies.cleared++}

export type * from './types'
