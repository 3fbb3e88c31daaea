import type {IntlShape} from 'react-intl'
import {getDiffInDaysFromNow, isToday} from '@/Component/texts/dateUtils'
import {formatDate} from '@/Component/texts/format'
import {reviewMessages} from './texts'

/** The date of a review. Except in English, reviews of the last week show how long ago they were written. */
export function reviewDate(created: string | undefined, {locale, formatMessage}: IntlShape): string {
  const date = formatDate(created, '', locale)
  if (!date || locale.includes('en')) return date
  if (isToday(created)) return formatMessage(reviewMessages.theLatestRelease)
  const days = Math.abs(getDiffInDaysFromNow(created) ?? 0)
  if (days < 7) return formatMessage(reviewMessages.dayBefore, {number: Math.max(1, days)})
  return days === 7 ? formatMessage(reviewMessages.oneWeekBefore) : date
}
