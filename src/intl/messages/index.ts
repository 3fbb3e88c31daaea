import type {LocaleId} from '../types'
import type {messages as chinese} from './zh-hk'

export type MessageId = keyof typeof chinese
export type MessageTable = Readonly<Record<MessageId, string>>

const loadChinese = async (): Promise<MessageTable> => (await import('./zh-hk')).messages
const loadEnglish = async (): Promise<MessageTable> => (await import('./en')).messages
/** Taiwan has the Hong Kong texts, except for this one. */
const loadTaiwanese = async (): Promise<MessageTable> => ({...(await loadChinese()), 'settings.wallet': '管理Vako錢包'})

const loaders: Record<LocaleId, () => Promise<MessageTable>> = {
  'zh-hk': loadChinese,
  en: loadEnglish,
  'zh-tw': loadTaiwanese,
  'en-sg': loadEnglish,
  'th-th': loadEnglish,
}

/** The texts of the languages that were needed so far. */
export const localeData: Partial<Record<LocaleId, MessageTable>> = {}

/** Loads the texts of one language, unless they have been loaded before. */
export const loadMessages = async (locale: LocaleId): Promise<MessageTable> =>
  (localeData[locale] ??= await loaders[locale]())
