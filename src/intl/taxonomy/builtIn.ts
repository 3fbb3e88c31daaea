import type {LocaleId} from '../types'
import type {Subvertical} from './types'

type Loader = () => Promise<{subverticals: Subvertical[]}>

/** The lists that come with the app, loaded on demand. Singapore and Thailand depend on the back end. */
const loaders: Partial<Record<LocaleId, Loader>> = {
  'zh-hk': () => import('./data/zh-hk'),
  en: () => import('./data/en'),
  'zh-tw': () => import('./data/zh-tw'),
}

export const loadBuiltInSubverticals = async (locale: LocaleId): Promise<Subvertical[]> =>
  (await loaders[locale]?.())?.subverticals ?? []
