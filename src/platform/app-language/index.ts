import type {AppLanguage} from './types'

let shown = ''

export const appLanguage: AppLanguage = {
  get tag() {
    return shown
  },
  set: tag => void (shown = tag),
}

export type * from './types'
