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

/** The choice that produced this period: a single day, or a range of days back from today. */
export function choiceOf({startBuyDate, endBuyDate}: Period): {day?: string; range?: Range} {
  if (!startBuyDate || !endBuyDate) return {}
  const days = differenceInCalendarDays(endBuyDate, startBuyDate)
  return days === 0 ? {day: startBuyDate} : {range: RANGES.find(range => range === days)}
}
