import type {AppLanguage} from './types'

/**
 * Stored in the page's `lang` attribute, from which screen readers choose their voice and browsers the regional form of
 * Chinese characters.
 */
export const appLanguage: AppLanguage = {
  get tag() {
    return document.documentElement.lang
  },
  set: tag => void (document.documentElement.lang = tag),
}

export type * from './types'
