import {differenceInCalendarDays, subDay} from '@/Component/texts/dateUtils'
import {formatDate} from '@/Component/texts/format'
import {clock} from '@/platform/clock'
import type {OrderListFilter} from '../requests'

/** Days back from today. */
export const RANGES = [7, 30, 60] as const
export type Range = (typeof RANGES)[number]

type Period = Pick<OrderListFilter, 'startBuyDate' | 'endBuyDate'>

export const today = () => formatDate(new Date(clock.now()), 'yyyy-MM-dd')

export const NO_PERIOD: Period = {startBuyDate: undefined, endBuyDate: undefined}
export const periodOfDay = (day: string): Period => ({startBuyDate: day, endBuyDate: day})
export const periodOfRange = (range: Range): Period => ({startBuyDate: subDay(today(), range), endBuyDate: today()})

/** What was chosen to get this period: one day, or a number of days back. */
export function choiceOf({startBuyDate, endBuyDate}: Period): {day?: string; range?: Range} {
  if (!startBuyDate || !endBuyDate) return {}
  const days = differenceInCalendarDays(endBuyDate, startBuyDate)
  return days === 0 ? {day: startBuyDate} : {range: RANGES.find(range => range === days)}
}
