import {format} from 'date-fns/format'
import {isValid} from 'date-fns/isValid'
import {Text} from 'react-native'
import type {StyleProp, TextStyle} from 'react-native'
import {defineMessages, useIntl} from 'react-intl'
import type {IntlShape} from 'react-intl'
import {parsedDateType} from '@/Component/texts/dateUtils'

interface RequestTimeframeProps {
  appointmentType?: string
  date?: string
  time?: string
  /** Hours. */
  duration?: number
  textStyle?: StyleProp<TextStyle>
}

const names = defineMessages({
  FLEXIBLE: {id: 'common.projectTime.flexible', defaultMessage: '靈活安排'},
  IN_NEXT_FEW_DAYS: {id: 'common.projectTime.inNextFewDays', defaultMessage: '未來數天'},
  ASAP: {id: 'common.projectTime.asap', defaultMessage: '盡快'},
  ONGOING: {id: 'common.projectTime.ongoing', defaultMessage: '持續進行'},
})
const isNamed = (type: string): type is keyof typeof names => Object.hasOwn(names, type)

/** When the customer wants the service. */
export function RequestTimeframe({textStyle, ...timeframe}: RequestTimeframeProps) {
  return (
    <Text selectable style={textStyle}>
      {describeTimeframe(useIntl(), timeframe)}
    </Text>
  )
}

function describeTimeframe(
  {formatMessage}: IntlShape,
  {appointmentType = '', date, time, duration}: RequestTimeframeProps,
): string {
  if (isNamed(appointmentType)) return formatMessage(names[appointmentType])
  if (appointmentType !== 'PARTICULAR_DATE') return appointmentType
  const day = parsedDateType(date)
  return [
    isValid(day) ? format(day, 'd/M/yyyy') : date,
    time,
    duration && formatMessage({id: 'common.projectTime.duration', defaultMessage: '{duration}小時'}, {duration}),
  ]
    .filter(Boolean)
    .join(', ')
}
