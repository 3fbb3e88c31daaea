import {useIntl} from 'react-intl'

/** The language that texts are shown in, such as "zh-hk" or "en". */
export const useDisplayLocale = (): string => useIntl().locale
