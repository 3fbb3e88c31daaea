import {hide, preventAutoHideAsync} from 'expo-splash-screen'
import type {Splash} from './types'

export const splash: Splash = {
  // Too late when the first drawing has already come; nothing is lost then.
  keep: () => void preventAutoHideAsync().catch(() => false),
  hide,
}

export type * from './types'
