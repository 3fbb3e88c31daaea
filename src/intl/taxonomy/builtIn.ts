import type {LocaleId} from '../types'
import type {Subvertical} from './types'

type Loader = () => Promise<{subverticals: Subvertical[]}>

/** Singapore and Thailand have only what the back end sends. Each list is fetched when it is needed. */
const loaders: Partial<Record<LocaleId, Loader>> = {
  'zh-hk': () => import('./data/zh-hk'),
  en: () => import('./data/en'),
  'zh-tw': () => import('./data/zh-tw'),
}

export const loadBuiltInSubverticals = async (locale: LocaleId): Promise<Subvertical[]> =>
  (await loaders[locale]?.())?.subverticals ?? []
