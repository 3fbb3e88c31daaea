import {setDefaultOptions} from 'date-fns/setDefaultOptions'
import {enGB} from 'date-fns/locale/en-GB'
import {zhHK} from 'date-fns/locale/zh-HK'

const ENGLISH_DATES = ['en', 'en-sg', 'th-th']

/** Sets the language for all dates that are formatted without an explicit one. */
export const updateDateLocale = (locale?: string) =>
  setDefaultOptions({locale: ENGLISH_DATES.includes(locale ?? '') ? enGB : zhHK})
