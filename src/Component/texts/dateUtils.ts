// Imported one by one, because the whole library would slow down the first screen.
import {addDays} from 'date-fns/addDays'
import {addHours} from 'date-fns/addHours'
import {addMinutes as addMinutesTo} from 'date-fns/addMinutes'
import {addMonths} from 'date-fns/addMonths'
import {addYears as addYearsTo} from 'date-fns/addYears'
import {differenceInCalendarDays as calendarDaysBetween} from 'date-fns/differenceInCalendarDays'
import {differenceInDays as daysBetween} from 'date-fns/differenceInDays'
import {differenceInYears as yearsBetween} from 'date-fns/differenceInYears'
import {endOfMonth} from 'date-fns/endOfMonth'
import {format} from 'date-fns/format'
import {intervalToDuration} from 'date-fns/intervalToDuration'
import {isValid} from 'date-fns/isValid'
import {parseISO} from 'date-fns/parseISO'
import {startOfMonth} from 'date-fns/startOfMonth'
import {clock} from '@/platform/clock'

/** A date, or ISO 8601 text; text without an offset is local time. Nothing, '' and 0 are empty dates. */
export type DateInput = Date | string | number | null | undefined

export function parsedDateType(value: unknown): Date {
  if (value instanceof Date) return value
  return typeof value === 'string' ? parseISO(value) : new Date(NaN)
}

const HONG_KONG_MINUTES = 480

/**
 * The current time in Hong Kong, as a local date. The back end's times are Hong Kong times, mostly without an offset,
 * and are parsed as local ones: compare them with this and not with the phone's own time, which differs abroad.
 */
export function serviceNow(): Date {
  const now = new Date(clock.now())
  return addMinutesTo(now, now.getTimezoneOffset() + HONG_KONG_MINUTES)
}

/** The exact moment of a back-end time, for counting from now: without an offset it is in Hong Kong time. */
export const serviceMoment = (text: string | null | undefined): Date =>
  parsedDateType(text && /[ T][\d:.]+$/.test(text) ? `${text}+08:00` : text)

const DAY = 'yyyy-MM-dd'
const MINUTE = 'yyyy-MM-dd HH:mm'

/** Makes a date-fns function return text. Texts with the same pattern can be compared with < and >. */
const returningText =
  (change: (date: Date, amount: number) => Date, pattern: string, sign = 1) =>
  (date: DateInput, amount: number): string => {
    const parsed = parsedDateType(date)
    return isValid(parsed) ? format(change(parsed, sign * amount), pattern) : ''
  }

export const addDay = returningText(addDays, DAY)
export const subDay = returningText(addDays, DAY, -1)
export const addMonth = returningText(addMonths, DAY)
export const subMonth = returningText(addMonths, DAY, -1)
export const addYears = returningText(addYearsTo, DAY)
export const addHour = returningText(addHours, MINUTE)
export const subtractHour = returningText(addHours, MINUTE, -1)
export const addMinutes = returningText(addMinutesTo, MINUTE)
export const getStartOfMonth = (date: DateInput): string => returningText(day => startOfMonth(day), DAY)(date, 0)
export const getEndOfMonth = (date: DateInput): string => returningText(day => endOfMonth(day), DAY)(date, 0)

/** Every day of the month, or those from `firstDay` on. */
export function getDateListInMonth(date: DateInput, firstDay = ''): string[] {
  const first = parsedDateType(date)
  if (!isValid(first)) return []
  const start = startOfMonth(first)
  const length = endOfMonth(first).getDate()
  return Array.from({length}, (_, index) => format(addDays(start, index), DAY)).filter(day => day >= firstDay)
}

const differenceIn =
  (unitMs: number) =>
  (a: DateInput, b: DateInput): number => {
    const difference = Math.trunc((parsedDateType(a).getTime() - parsedDateType(b).getTime()) / unitMs)
    // `Math.trunc` returns −0 for small negative numbers.
    return difference === 0 ? 0 : difference
  }
/** Returns −1 if a date is empty. Check for that first, because −1 can also be a real difference. */
const orMinusOne =
  (difference: (a: Date, b: Date) => number) =>
  (a: DateInput, b: DateInput): number =>
    a && b ? difference(parsedDateType(a), parsedDateType(b)) : -1

export const differenceInCalendarDays = orMinusOne(calendarDaysBetween)
export const differenceInDays = orMinusOne(daysBetween)
export const differenceInYears = orMinusOne(yearsBetween)
export const differenceInHours = orMinusOne(differenceIn(3_600_000))
export const differenceInSeconds = orMinusOne(differenceIn(1000))
export const differenceInMilliseconds = orMinusOne(differenceIn(1))

/** The difference from now to the date: positive for a date in the future. */
const fromNow =
  (difference: (a: Date, b: Date) => number) =>
  (date: DateInput): number | undefined =>
    date ? difference(parsedDateType(date), new Date(clock.now())) : undefined

export const getDiffInDaysFromNow = fromNow(daysBetween)
export const getDiffInHoursFromNow = fromNow(differenceIn(3_600_000))
export const getDiffInMinutesFromNow = fromNow(differenceIn(60_000))
export const getDiffInSecondsFromNow = fromNow(differenceIn(1000))

/** 0 for Sunday to 6 for Saturday, and −1 for an empty date. */
export const getDay = (date: DateInput): number => (date ? parsedDateType(date).getDay() : -1)

/** Returns milliseconds, despite its name, rounded down to a full second. */
export const getUnixTime = (date: DateInput): number =>
  date ? Math.floor(parsedDateType(date).getTime() / 1000) * 1000 : 0

const isSameBy =
  (pattern: string) =>
  (a: DateInput, b: DateInput): boolean => {
    const [first, second] = [parsedDateType(a), parsedDateType(b)]
    return isValid(first) && isValid(second) && format(first, pattern) === format(second, pattern)
  }
export const isSameDay = isSameBy(DAY)
export const isSameMonth = isSameBy('yyyy-MM')
export const isSameMinute = isSameBy(MINUTE)
export const isToday = (date: DateInput): boolean => isSameDay(date, new Date(clock.now()))
export const isThisYear = (date: DateInput): boolean => isSameBy('yyyy')(date, new Date(clock.now()))

export const isAfter = (a: DateInput, b: DateInput): boolean =>
  parsedDateType(a).getTime() > parsedDateType(b).getTime()
export const isBefore = (a: DateInput, b: DateInput): boolean =>
  parsedDateType(a).getTime() < parsedDateType(b).getTime()
export const isInBetween = (date: Date, start: Date, end: Date): boolean => start <= date && date <= end

interface TimeLeft {
  years: number
  months: number
  days: number
  hours: number
  minutes: number
  seconds: number
}

export function calculateDurationFromNow(date: DateInput): TimeLeft | undefined {
  const end = parsedDateType(date)
  const start = new Date(clock.now())
  if (!(end > start)) return undefined
  return {years: 0, months: 0, days: 0, hours: 0, minutes: 0, seconds: 0, ...intervalToDuration({start, end})}
}
