import CookieManager from '@preeternal/react-native-cookie-manager'
import type {Cookies} from './types'

export const cookies: Cookies = {clearAll: async () => void (await CookieManager.clearAllStores())}

export type * from './types'
