import {screen} from '@testing-library/react-native'
import {renderWithProviders} from '@/Component/testing'
import type {DayOpenTimes} from '@/profile'
import {hasOpenSlot, TimeTable} from './TimeTable'

test('the week begins with Sunday, and unknown days and time slots are skipped', () => {
  const openTimes = [
    {dayOfWeek: 7, openTimes: ['0709']},
    {dayOfWeek: 1, openTimes: ['2123', 'am', '0912']},
    {dayOfWeek: 1, openTimes: ['0709']},
    {dayOfWeek: 9, openTimes: ['1215']},
    {dayOfWeek: 2},
  ] as DayOpenTimes[]
  renderWithProviders(<TimeTable openTimes={openTimes} />)
  expect(screen.getAllByRole('img').map(row => row.props['aria-label'] ?? row.props.accessibilityLabel)).toEqual([
    '7:00 - 9:00 日 一',
    '9:00 - 12:00 一',
    '12:00 - 15:00',
    '15:00 - 18:00',
    '18:00 - 21:00',
    '21:00 - 23:00 一',
  ])
  expect(
    [[{dayOfWeek: 3, openTimes: ['em']}], [{dayOfWeek: 3, openTimes: '0912'}, null], '星期一至五', undefined].map(
      hasOpenSlot,
    ),
  ).toEqual([false, false, false, false])
})
