import {
  addMonth,
  differenceInCalendarDays,
  differenceInDays,
  differenceInHours,
  getDateListInMonth,
  getDiffInHoursFromNow,
  getUnixTime,
  isAfter,
  isSameDay,
  isToday,
  parsedDateType,
  serviceMoment,
  subDay,
  calculateDurationFromNow,
} from './dateUtils'
import {
  formatDate,
  formatDateToNow,
  formatDay,
  formatDayOfWeek,
  formatDuration,
  formatNumber,
  formatPrice,
  formatTime,
  formatWeekday,
} from './format'

const friday = new Date(2024, 4, 3, 14, 30, 5)
beforeEach(() => jest.useFakeTimers({now: friday}))
afterEach(() => jest.useRealTimers())

test.each([
  ['by language', () => formatDate('2024-05-03', undefined, 'zh-tw'), '2024年5月3日'],
  ['in English for other languages', () => formatDate('2024-05-03', '', 'en-sg'), 'May 03 2024'],
  ['in English without a language', () => formatDate('2024-05-03 14:30'), 'May 03 2024'],
  ['a pattern wins over the flags', () => formatDate(friday, 'yyyy-MM-dd', 'zh-hk', true), '2024-05-03'],
  ['all flags in Chinese', () => formatDate(friday, '', 'zh-hk', true, false, true, true, true), '5月3日 星期五 14:30'],
  ['all flags in English', () => formatDate(friday, '', 'en', true, false, true, true, true), 'May 03 Fri 14:30'],
  ['seconds win over minutes', () => formatDate(friday, '', 'en', true, true), 'May 03 2024 14:30:05'],
  ['day in Chinese', () => formatDay(friday, 'zh-hk'), '05月03日'],
  ['day by own patterns', () => formatDay(friday, 'zh-hk', {zh: {month: 'M', day: 'd'}}), '5月3日'],
  ['day in English', () => formatDay(friday, 'en'), '03 May'],
  ['time', () => formatTime(friday), '14:30'],
  ['time by twelve hours', () => formatTime(friday, true), '2:30pm'],
  ['weekday', () => formatDayOfWeek(friday, 'en'), 'Fri'],
  ['weekday as one character', () => formatWeekday(friday, 'zh-hk'), '五'],
  ['Sunday as one character', () => formatWeekday('2024-05-05', 'zh-hk'), '日'],
  ['weekday in full', () => formatWeekday(friday, 'en', true), 'Friday'],
  ['distance without spaces', () => formatDateToNow('2024-05-03 14:00', 'zh-hk', {addSuffix: true}), '30分鐘前'],
  ['exact distance', () => formatDateToNow('2024-05-01 14:30', 'en', {strict: true}), '2 days'],
])('formats a date: %s', (_, write, expected) => {
  expect(write()).toBe(expected)
})

test.each([
  ['`undefined`', undefined],
  ['an empty text', ''],
  ['0', 0],
  ['a text without a date', 'soon'],
  ['a number', 17],
])('%s is formatted as an empty text', (_, value) => {
  const written = [
    formatDate(value),
    formatDay(value),
    formatTime(value),
    formatDayOfWeek(value),
    formatWeekday(value, 'zh-hk'),
    formatDateToNow(value),
    subDay(value, 1),
  ]
  expect(written.join('')).toBe('')
  expect(getDateListInMonth(value)).toEqual([])
  expect(isToday(value)).toBe(false)
})

test.each([
  [0, '', ''],
  [45, '45分鐘', '45 mins'],
  [60, '1小時', '1 hour'],
  [61, '1小時1分鐘', '1 hour, 1 min'],
  [125, '2小時5分鐘', '2 hours, 5 mins'],
])('a duration of %d minutes reads "%s" in Chinese and "%s" in English', (minutes, chinese, english) => {
  expect([formatDuration(minutes, 'zh-hk'), formatDuration(minutes, 'en')]).toEqual([chinese, english])
})

test.each([
  [0, 0],
  [-1500, -1500],
  ['', ''],
  [1000, '1,000'],
  [1234567, '1,234,567'],
  ['12345', '12,345'],
  [1234.5678, '1,234.5678'],
])('the number %p reads %p', (value, expected) => {
  expect(formatNumber(value)).toBe(expected)
})

test.each([
  [0, false, '0'],
  [undefined, false, '0'],
  [5, false, '0.05'],
  [40, true, '0'],
  [123450, false, '1,234.5'],
  [123456, true, '1,235'],
  [-150, true, '-2'],
])('a price of %p cents (whole units only: %p) reads %p', (cents, wholeUnits, expected) => {
  expect(formatPrice(cents, wholeUnits)).toBe(expected)
})

test('dates are calculated and compared', () => {
  expect(addMonth('2024-01-31', 1)).toBe('2024-02-29')
  expect(getDateListInMonth('2024-02-10', '2024-02-27')).toEqual(['2024-02-27', '2024-02-28', '2024-02-29'])
  expect(getUnixTime(new Date(1_700_000_000_750))).toBe(1_700_000_000_000)
  expect(differenceInDays('', friday)).toBe(-1)
  expect(differenceInCalendarDays('2024-05-04 00:10', '2024-05-03 23:50')).toBe(1)
  expect(differenceInHours('2024-05-03 10:00', '2024-05-03 12:59')).toBe(-2)
  expect(getDiffInHoursFromNow('2024-05-03 17:00')).toBe(2)
  expect(getDiffInHoursFromNow(null)).toBeUndefined()
  expect(isSameDay('2024-05-03T23:59:00+08:00', friday)).toBe(true)
  expect(isAfter('', friday)).toBe(false)
  expect(parsedDateType('2024-05-03 14:30').getHours()).toBe(14)
  expect(calculateDurationFromNow('2024-05-04 15:30:05')).toEqual({
    years: 0,
    months: 0,
    days: 1,
    hours: 1,
    minutes: 0,
    seconds: 0,
  })
  expect(calculateDurationFromNow('2024-05-03')).toBeUndefined()
  expect(['2024-05-03 14:30:05', '2024-05-03T06:30:05Z'].map(serviceMoment)).toEqual([friday, friday])
})
