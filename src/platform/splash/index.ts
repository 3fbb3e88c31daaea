import {hide, preventAutoHideAsync} from 'expo-splash-screen'
import type {Splash} from './types'

export const splash: Splash = {
  // Fails if the app has already rendered, which does no harm.
  keep: () => void preventAutoHideAsync().catch(() => false),
  hide,
}

export type * from './types'
