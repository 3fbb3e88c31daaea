import {act, fireEvent, screen} from '@testing-library/react-native'
import {useState} from 'react'
import {CalendarPicker} from './CalendarPicker'
import {backgroundOf} from './Day'
import {getCalendarContainerHeight} from './MonthPager'
import {shiftDay} from './dates'
import {getMarkedDates} from './marking'
import {renderWithProviders} from '../testing'
import {WIDTH} from '../tokens'

beforeEach(() => jest.useFakeTimers({now: new Date('2024-05-15T12:00:00+08:00')}))
afterEach(() => jest.useRealTimers())

const days = (from: string, count: number) => Array.from({length: count}, (_, i) => shiftDay(from, i))
const cell = (day: string) => screen.getByTestId(new RegExp(`calendarPicker_day_${day}$`))

test.each<[string, string[], string]>([
  // Thursday to Wednesday.
  ['is split at the end of a week', days('2024-09-05', 7), 'Start Center End Start Center Center End'],
  ['is split at the end of a month', days('2024-10-30', 4), 'Start End Start End'],
  ['of one day has round ends', ['2024-09-05'], 'Single'],
])('the band of selected days %s', (_, run, bands) => {
  expect(run.map(day => /Single|Start|Center|End/.exec(backgroundOf(day, {}, run) ?? '')?.[0]).join(' ')).toBe(bands)
})

test('with forced dates, the picked date is marked only if it is one of them or `focused` is set', () => {
  const forced = [{date: '2024-05-02', disabled: true}, {date: '2024-06-01'}]
  const marked = getMarkedDates(['2024-05-01', '2024-05-02'], '2024-05-01', forced)
  expect(marked).toEqual({
    '2024-05-01': {enabled: true, selected: false, showDisabled: false},
    '2024-05-02': {enabled: true, selected: true, showDisabled: true},
  })
  expect(getMarkedDates(['2024-05-01'], '2024-05-01', forced, true)['2024-05-01']?.selected).toBe(true)
  expect(getMarkedDates([], '2024-05-09')).toEqual({'2024-05-09': {selected: true}})
})

test("a month's height depends on its number of weeks", () => {
  const week = getCalendarContainerHeight('2024-05') - getCalendarContainerHeight('2015-02')
  expect(getCalendarContainerHeight('2024-06') - getCalendarContainerHeight('2024-05')).toBeCloseTo(week)
})

test('only days between the minimum and maximum date can be picked', async () => {
  const onDateChange = jest.fn()
  renderWithProviders(
    <CalendarPicker noModal minDate="2024-05-03" maxDate={new Date()} onDateChange={onDateChange} />,
    'en',
  )
  expect(screen.getByText('May 2024')).toBeTruthy()
  for (const day of ['2024-05-02', '2024-05-16', '2024-05-03', '2024-05-15']) fireEvent.press(cell(day))
  await act(() => jest.advanceTimersByTimeAsync(150))
  expect(onDateChange.mock.calls).toEqual([['2024-05-03'], ['2024-05-15']])
  expect(cell('2024-05-15').props['aria-selected'] ?? cell('2024-05-15').props.accessibilityState?.selected).toBe(true)
})

test('without bounds, only the enabled days can be picked', () => {
  renderWithProviders(<CalendarPicker noModal enableDates={days('2024-05-15', 5)} onDateChange={() => undefined} />)
  expect(screen.getByText('5月 2024')).toBeTruthy()
  expect(cell('2024-05-19')).toBeEnabled()
  expect(cell('2024-05-20')).toBeDisabled()
  expect(screen.getByLabelText('上個月')).toBeDisabled()
  expect(screen.getByLabelText('下個月')).toBeEnabled()
})

test('the calendar stays on the month of a day that was picked after scrolling', async () => {
  function Filter() {
    const [day, setDay] = useState('2024-03-05')
    return (
      <CalendarPicker
        noModal
        minDate="2024-01-01"
        maxDate="2024-05-15"
        allowedPassScrollRange={60}
        futureScrollRange={0}
        currentDate={day}
        onDateChange={setDay}
      />
    )
  }
  renderWithProviders(<Filter />, 'en')
  const page = (count: number) => ({nativeEvent: {contentOffset: {x: count * (WIDTH - 32)}}})
  for (const [day, count] of [
    ['2024-03-05', 3],
    ['2024-04-05', 4],
  ] as const) {
    fireEvent.scroll(cell(day), page(count))
    await act(() => jest.advanceTimersByTimeAsync(700))
  }
  fireEvent.press(cell('2024-05-02'))
  await act(() => jest.advanceTimersByTimeAsync(200))
  expect(screen.getByText('May 2024')).toBeTruthy()
  expect(cell('2024-05-02')).toBeSelected()
  expect(screen.getByLabelText('Next month')).toBeDisabled()
})
