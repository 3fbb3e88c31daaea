import {isSameDay, isThisYear, serviceNow} from '@/Component/texts/dateUtils'
import {formatDate, formatDay} from '@/Component/texts/format'

/** The time of a message from today, otherwise its date. The hour after midnight is "24", not "00". */
export function timeLabel(date: string | undefined, locale: string) {
  if (isSameDay(date, serviceNow())) return formatDate(date, 'kk:mm')
  return isThisYear(date) ? formatDay(date, locale) : formatDate(date, '', locale)
}
