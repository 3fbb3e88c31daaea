import type {AppLanguage} from './types'

/** The page's own mark: screen readers choose their voice by it, and browsers the shape of Chinese signs. */
export const appLanguage: AppLanguage = {
  get tag() {
    return document.documentElement.lang
  },
  set: tag => void (document.documentElement.lang = tag),
}

export type * from './types'
