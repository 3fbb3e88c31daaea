import {clearCookies} from '../browser/cookies'
import type {Cookies} from './types'

export const cookies: Cookies = {clearAll: async () => clearCookies()}

export type * from './types'
