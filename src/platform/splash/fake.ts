import type {Splash} from './types'

export const splash: Splash = {keep: () => {}, hide: () => {}}

export type * from './types'
