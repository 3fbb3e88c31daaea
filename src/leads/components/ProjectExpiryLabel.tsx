import {isPast} from 'date-fns/isPast'
import {isValid} from 'date-fns/isValid'
import {Text} from 'react-native'
import type {StyleProp, TextStyle} from 'react-native'
import {useIntl} from 'react-intl'
import {serviceMoment} from '@/Component/texts/dateUtils'
import {formatDateToNow} from '@/Component/texts/format'

interface ProjectExpiryLabelProps {
  /** ISO 8601. */
  expiryTime?: string
  locale: string
  textStyle?: StyleProp<TextStyle>
}

/** How long a request still accepts quotes. */
export function ProjectExpiryLabel({expiryTime, locale, textStyle}: ProjectExpiryLabelProps) {
  const {formatMessage} = useIntl()
  const end = serviceMoment(expiryTime)
  if (!isValid(end)) return null
  return (
    <Text style={textStyle}>
      {isPast(end)
        ? formatMessage({id: 'requestDetail.requestInfo.requestExpired.isExpired', defaultMessage: '已過期'})
        : formatMessage(
            {id: 'common.projectStatus.projectExpiryTime', defaultMessage: '{expiry}後到期'},
            {expiry: formatDateToNow(end, locale)},
          )}
    </Text>
  )
}
