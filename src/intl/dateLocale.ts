import {setDefaultOptions} from 'date-fns/setDefaultOptions'
import {enGB} from 'date-fns/locale/en-GB'
import {zhHK} from 'date-fns/locale/zh-HK'

const ENGLISH_DATES = ['en', 'en-sg', 'th-th']

/** Dates written without a language of their own follow the app's. */
export const updateDateLocale = (locale?: string) =>
  setDefaultOptions({locale: ENGLISH_DATES.includes(locale ?? '') ? enGB : zhHK})
