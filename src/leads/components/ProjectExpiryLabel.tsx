import {isPast} from 'date-fns/isPast'
import {parseISO} from 'date-fns/parseISO'
import {Text} from 'react-native'
import type {StyleProp, TextStyle} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {formatDateToNow} from '@/Component/texts/format'

interface ProjectExpiryLabelProps {
  /** ISO 8601. */
  expiryTime?: string
  locale: string
  textStyle?: StyleProp<TextStyle>
}

/** How long a request still takes quotes. */
export function ProjectExpiryLabel({expiryTime, locale, textStyle}: ProjectExpiryLabelProps) {
  return (
    <Text style={textStyle}>
      {expiryTime && isPast(parseISO(expiryTime)) ? (
        <FormattedMessage id="requestDetail.requestInfo.requestExpired.isExpired" defaultMessage="已過期" />
      ) : (
        <FormattedMessage
          id="common.projectStatus.projectExpiryTime"
          defaultMessage="{expiry}後到期"
          values={{expiry: expiryTime ? formatDateToNow(parseISO(expiryTime), locale) : ''}}
        />
      )}
    </Text>
  )
}
