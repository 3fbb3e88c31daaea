import {createIntl} from 'react-intl'
import {reviewDate} from './reviewDate'

beforeEach(() => jest.useFakeTimers({now: new Date('2026-03-15T10:00:00+08:00')}))
afterEach(() => jest.useRealTimers())

test.each([
  ['2026-03-15 08:30', '最新發佈', 'Mar 15 2026'],
  ['2026-03-14 14:00', '1日前', 'Mar 14 2026'],
  ['2026-03-12 09:00', '3日前', 'Mar 12 2026'],
  ['2026-03-08 09:00', '一週前', 'Mar 08 2026'],
  ['2026-03-07 09:00', '2026年3月7日', 'Mar 07 2026'],
  ['yesterday', '', ''],
])('the review date %s is shown as "%s" in Chinese and "%s" in English', (created, chinese, english) => {
  const onError = () => undefined
  expect(reviewDate(created, createIntl({locale: 'zh-hk', onError}))).toBe(chinese)
  expect(reviewDate(created, createIntl({locale: 'en', onError}))).toBe(english)
})
