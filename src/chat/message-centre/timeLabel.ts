import {isSameDay, isThisYear, serviceNow} from '@/Component/texts/dateUtils'
import {formatDate, formatDay} from '@/Component/texts/format'

/** The time of a message of today, else its day; the hour after midnight counts as the 24th. */
export function timeLabel(date: string | undefined, locale: string) {
  if (isSameDay(date, serviceNow())) return formatDate(date, 'kk:mm')
  return isThisYear(date) ? formatDay(date, locale) : formatDate(date, '', locale)
}
