import {MAKER_WEB_HOST} from '@/buildSettings'
import type {CountryCode, LocaleId} from './types'

/** A language of the maker's web site. */
interface WebLocale {
  /** The web site's key, such as "en-SG". The app's id for the same language is `localeDisplay`. */
  locale: string
  hrefLang: string
  localeDisplay: LocaleId
  /** The language as the content service names it. */
  prismic: string
  ogLang: string
  country: CountryCode
  title: string
}

const webLocales: Readonly<Partial<Record<string, WebLocale>>> = {
  'zh-hk': {
    locale: 'zh-hk',
    hrefLang: 'zh-HK',
    localeDisplay: 'zh-hk',
    prismic: 'zh-hk',
    ogLang: 'zh_HK',
    country: 'HK',
    title: '香港',
  },
  en: {
    locale: 'en',
    hrefLang: 'en-HK',
    localeDisplay: 'en',
    prismic: 'en-us',
    ogLang: 'en_US',
    country: 'HK',
    title: 'Hong Kong',
  },
  'zh-tw': {
    locale: 'zh-tw',
    hrefLang: 'zh-TW',
    localeDisplay: 'zh-tw',
    prismic: 'zh-tw',
    ogLang: 'zh_TW',
    country: 'TW',
    title: '臺灣',
  },
  'en-SG': {
    locale: 'en-SG',
    hrefLang: 'en-SG',
    localeDisplay: 'en-sg',
    prismic: 'zh-sg',
    ogLang: 'en_SG',
    country: 'SG',
    title: 'Singapore',
  },
}

const allWebLocales = Object.values(webLocales).filter(entry => entry !== undefined)

export const localeHelper = {
  getLocaleList: () => webLocales,
  getLocaleData: (key: string) => webLocales[key],
  getAvailableLocale: () => Object.keys(webLocales),

  mapPrismicLocale: <Field extends keyof WebLocale>(prismic: string, field: Field): WebLocale[Field] | undefined =>
    allWebLocales.find(entry => entry.prismic === prismic)?.[field],

  /** The links that tell search engines the address of a page in each language. */
  generateHrefLang(key: string, path: string, excluded: readonly string[] = []) {
    const others = allWebLocales.filter(({locale}) => locale !== key && !excluded.includes(locale))
    return [
      {rel: 'canonical', hrefLang: webLocales[key]?.hrefLang, href: `${MAKER_WEB_HOST}/${key}/${path}`},
      ...others.map(({hrefLang, localeDisplay}) => ({
        rel: 'alternate',
        hrefLang,
        href: `${MAKER_WEB_HOST}/${localeDisplay}/${path}`,
      })),
    ]
  },
}

interface WebCountry {
  localeList: readonly string[]
  /** Without its "+". */
  phoneCode: string
  mobileVerification: boolean
  landLineVerification: boolean
}

const webCountries: Readonly<Partial<Record<string, WebCountry>>> = {
  HK: {localeList: ['zh-hk', 'en'], phoneCode: '852', mobileVerification: true, landLineVerification: true},
  TW: {localeList: ['zh-tw'], phoneCode: '886', mobileVerification: true, landLineVerification: false},
  SG: {localeList: ['en-SG'], phoneCode: '65', mobileVerification: false, landLineVerification: false},
}

/** Not used at present. */
export const countryHelper = {
  getCountryList: () => webCountries,
  getCountryData: (country: string) => webCountries[country],
  getAvailableCountry: () => Object.keys(webCountries),
}
