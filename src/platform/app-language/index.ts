import type {AppLanguage} from './types'

let currentTag = ''

export const appLanguage: AppLanguage = {
  get tag() {
    return currentTag
  },
  set: tag => void (currentTag = tag),
}

export type * from './types'
