import type {CountryCode, LocaleId} from './types'

export const DEFAULT_LOCALE: LocaleId = 'zh-hk'
export const DEFAULT_COUNTRY: CountryCode = 'HK'

/** The first language of a region is its own. */
export const localesByCountry: Record<CountryCode, readonly [LocaleId, ...LocaleId[]]> = {
  HK: ['zh-hk', 'en'],
  TW: ['zh-tw'],
  SG: ['en-sg'],
  TH: ['th-th'],
}

const locales: readonly string[] = Object.values(localesByCountry).flat()

/** What earlier versions of the app or a broken store may hold reads as the default. */
export const toLocaleId = (locale?: string | null): LocaleId =>
  locales.includes(locale ?? '') ? (locale as LocaleId) : DEFAULT_LOCALE

export const localesOf = (country: string) =>
  country in localesByCountry ? localesByCountry[country as CountryCode] : undefined
