import {render, screen} from '@testing-library/react-native'
import type {ComponentProps} from 'react'
import {IntlProvider} from 'react-intl'
import {RequestTimeframe} from './RequestTimeframe'
import {timeLeft} from './timeLeft'

const particular = {appointmentType: 'PARTICULAR_DATE'}

test.each<[ComponentProps<typeof RequestTimeframe>, string]>([
  [{appointmentType: 'ASAP', date: '2024-03-05'}, '盡快'],
  [{...particular, date: '2024-03-05', time: '14:00', duration: 2}, '5/3/2024, 14:00, 2小時'],
  [{...particular, time: '14:00', duration: 0}, '14:00'],
  [{...particular, duration: 3}, '3小時'],
  [{appointmentType: 'SOMEDAY'}, 'SOMEDAY'],
  [{}, ''],
])('the timeframe %j is shown as "%s"', (timeframe, text) => {
  render(
    <IntlProvider locale="zh-HK" onError={() => undefined}>
      <RequestTimeframe {...timeframe} />
    </IntlProvider>,
  )
  expect(screen.root).toHaveTextContent(text)
})

test.each([
  ['2024-05-13 12:00:00', 'zh-hk', '3天後'],
  ['2024-05-13T12:00:00', 'en', '3 days'],
  ['2024-05-10 14:00:00', 'en-sg', '2 hours'],
  ['2024-05-10 11:59:00', 'zh-hk', undefined],
  [undefined, 'en', ''],
])('at noon on 10 May, the time left until %s in locale %s is: %s', (finishTime, locale, text) => {
  jest.useFakeTimers({now: new Date('2024-05-10T12:00:00')})
  expect(timeLeft(finishTime, locale)).toBe(text)
  jest.useRealTimers()
})
