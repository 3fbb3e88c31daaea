import {DEFAULT_LOCALE, localesOf} from './locales'

/** The values of `LanguageForm`. */
export interface Choice {
  region: string
  /** "zh" or "en". */
  locale: string
}

/** The form's values for the phone's own language, such as "zh-Hant-TW". */
export function choiceOfDevice(language: string): Choice {
  if (language.includes('TW')) return {region: 'TW', locale: 'zh'}
  if (language.includes('SG')) return {region: 'SG', locale: 'en'}
  return {region: 'HK', locale: language.includes('en') ? 'en' : 'zh'}
}

/** The form's values for a language and region that were chosen earlier. */
export const choiceOfLocale = (locale: string, country: string): Choice => ({
  region: country,
  locale: locale.startsWith('zh') ? 'zh' : 'en',
})

/** The app's locale for the form's values. */
export function localeFor({region, locale}: Choice): string {
  const mainLocale = localesOf(region)?.[0]
  if (locale === 'zh') return mainLocale ?? DEFAULT_LOCALE
  if (locale === 'en') return region === 'HK' ? 'en' : (mainLocale ?? 'en')
  return locale || DEFAULT_LOCALE
}
