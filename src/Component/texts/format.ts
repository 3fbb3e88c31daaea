import {format} from 'date-fns/format'
import {formatDistance, type FormatDistanceOptions} from 'date-fns/formatDistance'
import {formatDistanceStrict, type FormatDistanceStrictOptions} from 'date-fns/formatDistanceStrict'
import {isValid} from 'date-fns/isValid'
import {enGB} from 'date-fns/locale/en-GB'
import {zhHK} from 'date-fns/locale/zh-HK'
import {clock} from '@/platform/clock'
import {type DateInput, parsedDateType} from './dateUtils'

const isChinese = (locale?: string | null): boolean => locale?.includes('zh') ?? false

function formatOrEmpty(date: DateInput, pattern: string, dateLocale = enGB): string {
  const parsed = parsedDateType(date)
  return isValid(parsed) ? format(parsed, pattern, {locale: dateLocale}) : ''
}

/** A `pattern` overrides all flags except `useLocale`. Without one, the language and the flags determine the format. */
export function formatDate(
  date: DateInput,
  pattern?: string | null,
  locale?: string | null,
  withTime = false,
  withSeconds = false,
  useLocale = false,
  withWeekday = false,
  noYear = false,
): string {
  const chinese = isChinese(locale)
  const defaultPattern = [
    chinese ? (noYear ? 'M月d日' : 'yyyy年M月d日') : noYear ? 'MMM dd' : 'MMM dd yyyy',
    withWeekday && (chinese ? 'eeee' : 'EEE'),
    withSeconds ? 'HH:mm:ss' : withTime && 'HH:mm',
  ]
    .filter(Boolean)
    .join(' ')
  return formatOrEmpty(date, pattern || defaultPattern, useLocale && chinese ? zhHK : enGB)
}

interface DayPatterns {
  month: string
  day: string
}

/** Day and month: 05月03日, or 03 May. */
export function formatDay(
  date: DateInput,
  locale?: string | null,
  custom?: {zh?: DayPatterns; en?: DayPatterns},
): string {
  if (isChinese(locale)) {
    const {month, day} = custom?.zh ?? {month: 'MM', day: 'dd'}
    return formatOrEmpty(date, `${month}月${day}日`)
  }
  const {month, day} = custom?.en ?? {month: 'MMM', day: 'dd'}
  return formatOrEmpty(date, `${day} ${month}`)
}

export const formatTime = (date: DateInput, twelveHour = false): string =>
  formatOrEmpty(date, twelveHour ? 'h:mmaaa' : 'HH:mm')

/** 星期五, or Fri. */
export const formatDayOfWeek = (date: DateInput, locale?: string | null): string =>
  isChinese(locale) ? formatOrEmpty(date, 'eeee', zhHK) : formatOrEmpty(date, 'EEE')

/** 五, or Fri; in full Friday. */
export function formatWeekday(date: DateInput, locale?: string | null, fullName = false): string {
  if (!isChinese(locale)) return formatOrEmpty(date, fullName ? 'iiii' : 'iii')
  const weekday = formatOrEmpty(date, 'i')
  return weekday && '日一二三四五六'.charAt(Number(weekday) % 7)
}

/** How far the date is from now, in words. `strict` gives whole units instead of "about". */
export function formatDateToNow(
  date: DateInput,
  locale?: string | null,
  {strict = false, ...options}: FormatDistanceOptions & FormatDistanceStrictOptions & {strict?: boolean} = {},
): string {
  const parsed = parsedDateType(date)
  if (!isValid(parsed)) return ''
  const chinese = isChinese(locale)
  const distance = (strict ? formatDistanceStrict : formatDistance)(parsed, new Date(clock.now()), {
    ...options,
    locale: chinese ? zhHK : enGB,
  })
  return chinese ? distance.replace(/\s/g, '') : distance
}

export function formatDuration(minutes: number, locale?: string | null): string {
  const hours = Math.floor(minutes / 60)
  const rest = minutes % 60
  if (isChinese(locale)) return (hours > 0 ? `${hours}小時` : '') + (rest > 0 ? `${rest}分鐘` : '')
  const count = (amount: number, unit: string) => amount > 0 && `${amount} ${unit}${amount > 1 ? 's' : ''}`
  return [count(hours, 'hour'), count(rest, 'min')].filter(Boolean).join(', ')
}

/** 1234567.5 as 1,234,567.5. Values that are not above 0 are returned unchanged. */
export function formatNumber<Value extends number | string | null | undefined>(value: Value): Value | string {
  if (!(Number(value) > 0)) return value
  const [whole = '', ...fraction] = String(value).split('.')
  return [whole.replace(/\B(?=(\d{3})+$)/g, ','), ...fraction].join('.')
}

/** 123450 cents as 1,234.5, without currency sign and trailing zeros. */
export function formatPrice(cents: number | string | null | undefined, wholeUnits = false): string {
  const amount = Number(cents) / 100
  if (!amount) return '0'
  return String(formatNumber(wholeUnits ? Math.sign(amount) * Math.round(Math.abs(amount)) : amount))
}
