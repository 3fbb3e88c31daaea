import {differenceInDays} from 'date-fns/differenceInDays'
import {differenceInMonths} from 'date-fns/differenceInMonths'
import {differenceInYears} from 'date-fns/differenceInYears'
import {type StyleProp, StyleSheet, Text, type TextStyle} from 'react-native'
import {type IntlShape, useIntl} from 'react-intl'
import {clock} from '@/platform/clock'
import {parsedDateType, serviceMoment} from './dateUtils'
import {formatDay, formatTime} from './format'
import {legacyColors, typographyV1} from '../tokens'

interface ProjectTimeLabelProps {
  /** ISO 8601. */
  createdTime?: string | null
  locale?: string
  textStyles?: StyleProp<TextStyle>
}

/** Shows when a record was created: just now, its time on the first day, its date in the first month, then its age. */
export function ProjectTimeLabel({createdTime, locale, textStyles}: ProjectTimeLabelProps) {
  const intl = useIntl()
  return <Text style={[styles.label, textStyles]}>{timeAgo(intl, createdTime, locale)}</Text>
}

function timeAgo(intl: IntlShape, createdTime?: string | null, locale?: string): string {
  const created = parsedDateType(createdTime)
  if (Number.isNaN(created.getTime())) return ''
  const now = new Date(clock.now())
  const seconds = (now.getTime() - serviceMoment(createdTime).getTime()) / 1000
  if (seconds < 60) return intl.formatMessage({id: 'common.projectStatus.now', defaultMessage: '剛剛'})
  if (seconds < 86400) return formatTime(created)
  const days = differenceInDays(now, created)
  if (days < 31) return formatDay(created, locale)
  if (days < 365) {
    return intl.formatMessage(
      {id: 'common.projectStatus.monthBefore', defaultMessage: '{month}月前'},
      {month: differenceInMonths(now, created)},
    )
  }
  return intl.formatMessage(
    {id: 'common.projectStatus.yearBefore', defaultMessage: '{year}年前'},
    {year: differenceInYears(now, created)},
  )
}

const styles = StyleSheet.create({
  label: {...typographyV1.Title, fontWeight: '500', fontSize: 15, lineHeight: 20, color: legacyColors.charcoal},
})
