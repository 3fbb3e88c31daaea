import {endOfMonth} from 'date-fns/endOfMonth'
import {format} from 'date-fns/format'
import {startOfMonth} from 'date-fns/startOfMonth'
import {subMonths} from 'date-fns/subMonths'
import {formatDate} from '@/Component/texts/format'

export interface MonthOption {
  label: string
  /** Its first day: "2026-03-01" */
  value: string
  /** Its last day; today for `currentMonth`. */
  endDate: string
}

const DAY = 'yyyy-MM-dd'
/** There were no deals before this month. */
const FIRST_MONTH = '2022-08-01'
const MAX_MONTHS = 12

export const monthLabel = (date: Date | string, locale: string) =>
  formatDate(date, locale.includes('zh') ? 'yyyy年MM月' : 'MMMM yyyy')

const monthOf = (day: Date, locale: string, end: Date): MonthOption => ({
  label: monthLabel(day, locale),
  value: format(startOfMonth(day), DAY),
  endDate: format(end, DAY),
})

/** The current month up to today. */
export const currentMonth = (now: Date, locale: string) => monthOf(now, locale, now)

/** The current month and those before it, the newest first. */
export const recentMonths = (now: Date, locale: string): MonthOption[] =>
  Array.from({length: MAX_MONTHS}, (_, back) => {
    const day = subMonths(startOfMonth(now), back)
    return monthOf(day, locale, endOfMonth(day))
  }).filter(({value}) => value >= FIRST_MONTH)
