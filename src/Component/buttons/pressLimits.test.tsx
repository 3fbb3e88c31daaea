import {act, fireEvent, render, screen} from '@testing-library/react-native'
import {Text} from 'react-native'
import {LegacyTouchable} from './LegacyTouchable'
import {Ripple} from './Ripple'
import {Touchable} from './Touchable'

beforeEach(() => jest.useFakeTimers({now: 1_000_000}))
afterEach(() => jest.useRealTimers())

test.each([
  ['Touchable', Touchable, [0, 300, 500, 501, 600, 1010], [0, 501, 1010]],
  ['Ripple', Ripple, [0, 800, 1600, 2700], [0, 2700]],
  ['LegacyTouchable on Android', LegacyTouchable, [0, 1500, 3600], [0, 3600]],
])('%s drops presses that come too soon', (_, Control, presses, expected) => {
  const runs: number[] = []
  const start = Date.now()
  render(
    <Control onPress={() => runs.push(Date.now() - start)}>
      <Text>Send</Text>
    </Control>,
  )
  for (const time of presses) {
    act(() => jest.advanceTimersByTime(start + time - Date.now()))
    fireEvent.press(screen.getByText('Send'))
  }
  expect(runs).toEqual(expected)
})

test('a button still works after the clock was set back', () => {
  const onPress = jest.fn()
  render(
    <Touchable onPress={onPress}>
      <Text>Send</Text>
    </Touchable>,
  )
  fireEvent.press(screen.getByText('Send'))
  jest.setSystemTime(Date.now() - 3_600_000)
  fireEvent.press(screen.getByText('Send'))
  expect(onPress).toHaveBeenCalledTimes(2)
})

test('the newest handler runs, and the limit still holds after a re-render', () => {
  const [first, second] = [jest.fn(), jest.fn()]
  const {rerender} = render(
    <Touchable onPress={first}>
      <Text>Send</Text>
    </Touchable>,
  )
  fireEvent.press(screen.getByText('Send'))
  rerender(
    <Touchable onPress={second}>
      <Text>Send</Text>
    </Touchable>,
  )
  fireEvent.press(screen.getByText('Send'))
  expect(second).not.toHaveBeenCalled()
  act(() => jest.advanceTimersByTime(501))
  fireEvent.press(screen.getByText('Send'))
  expect([first, second].map(handler => handler.mock.calls.length)).toEqual([1, 1])
})

test.each<[string, {x: number; y: number; after: number; touched?: number}, number]>([
  ['ignores the second tap of a double tap', {x: 108, y: 95, after: 150}, 0],
  ['accepts a later tap', {x: 108, y: 95, after: 301}, 1],
  ['accepts a tap in another place', {x: 140, y: 95, after: 150}, 1],
  ['ignores the second tap even if a busy phone handles it late', {x: 108, y: 95, after: 900, touched: 150}, 0],
  ['ignores a repeated tap that a busy phone handles with the first', {x: 108, y: 95, after: 0, touched: 900}, 0],
])('a control that has just appeared under the finger %s', (_, {x, y, after, touched = after}, expected) => {
  const tapAt = (pageX: number, pageY: number, timeStamp = 0) => ({timeStamp, nativeEvent: {pageX, pageY}})
  const onPress = jest.fn()
  render(
    <Touchable onPress={() => {}}>
      <Text>Open</Text>
    </Touchable>,
  )
  fireEvent.press(screen.getByText('Open'), tapAt(100, 100))
  render(
    <Touchable onPress={onPress}>
      <Text>Call</Text>
    </Touchable>,
  )
  act(() => jest.advanceTimersByTime(after))
  fireEvent.press(screen.getByText('Call'), tapAt(x, y, touched))
  expect(onPress).toHaveBeenCalledTimes(expected)
})

test.each([
  ['is busy between them', Touchable, {after: 900, touched: 150}],
  ['is busy between them', Ripple, {after: 1200, touched: 150}],
  ['was busy before them', Touchable, {after: 0, touched: 900}],
])('two presses run the handler only once on a phone that %s', (_, Control, {after, touched}) => {
  const onPress = jest.fn()
  render(
    <Control onPress={onPress}>
      <Text>Send</Text>
    </Control>,
  )
  fireEvent.press(screen.getByText('Send'), {timeStamp: 0})
  act(() => jest.advanceTimersByTime(after))
  fireEvent.press(screen.getByText('Send'), {timeStamp: touched})
  expect(onPress).toHaveBeenCalledTimes(1)
})
