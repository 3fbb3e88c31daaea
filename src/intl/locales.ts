import type {CountryCode, LocaleId} from './types'

export const DEFAULT_LOCALE: LocaleId = 'zh-hk'
export const DEFAULT_COUNTRY: CountryCode = 'HK'

/** The languages of each region, with its main one first. */
export const localesByCountry: Record<CountryCode, readonly [LocaleId, ...LocaleId[]]> = {
  HK: ['zh-hk', 'en'],
  TW: ['zh-tw'],
  SG: ['en-sg'],
  TH: ['th-th'],
}

const locales: readonly string[] = Object.values(localesByCountry).flat()

/** Returns the default for unknown values, which an earlier version of the app may have stored. */
export const toLocaleId = (locale?: string | null): LocaleId =>
  locales.includes(locale ?? '') ? (locale as LocaleId) : DEFAULT_LOCALE

export const localesOf = (country: string) =>
  country in localesByCountry ? localesByCountry[country as CountryCode] : undefined
