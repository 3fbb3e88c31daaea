import {useSelector} from 'react-redux'

/** The language that texts are shown in, such as "zh-hk" or "en". */
export const useDisplayLocale = (): string =>
  useSelector((state: {intl?: {localeDisplay?: string}}) => state.intl?.localeDisplay ?? '')
