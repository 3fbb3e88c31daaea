import type {Splash} from './types'

/** The browser shows the app's first drawing at once. */
export const splash: Splash = {keep: () => {}, hide: () => {}}

export type * from './types'
