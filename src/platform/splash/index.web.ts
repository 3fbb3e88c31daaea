import type {Splash} from './types'

/** A browser has no splash screen. */
export const splash: Splash = {keep: () => {}, hide: () => {}}

export type * from './types'
