import {DEFAULT_LOCALE, localesOf} from './locales'

export interface Choice {
  region: string
  /** "zh" or "en". */
  locale: string
}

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

export function localeFor({region, locale}: Choice): string {
  const ownLocale = localesOf(region)?.[0]
  if (locale === 'zh') return ownLocale ?? DEFAULT_LOCALE
  if (locale === 'en') return region === 'HK' ? 'en' : (ownLocale ?? 'en')
  return locale || DEFAULT_LOCALE
}
