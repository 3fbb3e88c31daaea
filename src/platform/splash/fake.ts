import type {Splash} from './types'

export const fakeSplash = {isKept: false}

export const splash: Splash = {
  keep: () => void (fakeSplash.isKept = true),
  hide: () => void (fakeSplash.isKept = false),
}

export type * from './types'
