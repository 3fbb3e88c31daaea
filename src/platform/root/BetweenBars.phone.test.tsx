import {act, fireEvent, render, screen} from '@testing-library/react-native'
import {DeviceEventEmitter, StyleSheet, Text} from 'react-native'
import {BetweenBars} from './BetweenBars'

jest.mock(
  'react-native-safe-area-context',
  () => jest.requireActual<{default: object}>('react-native-safe-area-context/jest/mock').default,
)

test('the padding follows a keyboard that grows while it is open', () => {
  render(
    <BetweenBars>
      <Text>A</Text>
    </BetweenBars>,
  )
  const view = screen.root
  fireEvent(view, 'layout', {nativeEvent: {layout: {height: 800}}})
  const paddingBelow = (screenY: number) => {
    act(() => void DeviceEventEmitter.emit('keyboardDidShow', {endCoordinates: {screenY}}))
    return StyleSheet.flatten(view.props.style).paddingBottom
  }
  expect([500, 420].map(paddingBelow)).toEqual([300, 380])
})
