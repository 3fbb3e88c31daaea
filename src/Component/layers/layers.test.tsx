import {NavigationContext} from '@react-navigation/native'
import type {NavigationProp, ParamListBase} from '@react-navigation/native'
import {act, fireEvent, render, screen} from '@testing-library/react-native'
import type {ReactElement} from 'react'
import {Text} from 'react-native'
import {IntlProvider} from 'react-intl'
import {fakeBack} from '@/platform/back/fake'
import {DialogWrapper} from './DialogWrapper'
import {ErrorDialog} from './ErrorDialog'
import {SheetBottom} from './SheetBottom'

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

const wait = (ms: number) => act(() => jest.advanceTimersByTime(ms))
const inChinese = (element: ReactElement) => (
  <IntlProvider locale="zh-hk" onError={() => {}}>
    {element}
  </IntlProvider>
)

function renderSheet() {
  const events: string[] = []
  const record = (event: string) => () => events.push(event)
  let setVisible = (_: boolean) => {}
  const sheetElement = (visible: boolean) =>
    inChinese(
      <SheetBottom
        visible={visible}
        label="單位"
        testID="unit"
        onAnimationEnd={record('opened')}
        onCloseAnimationEnd={record('closed')}
        onDismiss={record('dismissed')}
        onClosedPress={() => setVisible(false)}
        onBackdropPress={() => setVisible(false)}
      >
        <Text>每小時</Text>
      </SheetBottom>,
    )
  const {rerender} = render(sheetElement(true))
  setVisible = visible => rerender(sheetElement(visible))
  return {events, show: () => setVisible(true), hide: () => setVisible(false)}
}

test('a sheet disappears before the next step starts, and calls each callback once', () => {
  const {events} = renderSheet()
  wait(500)
  fireEvent.press(screen.getByRole('button', {name: '關閉'}))
  wait(499)
  expect(screen.getByText('每小時')).toBeTruthy()
  wait(1)
  expect(screen.queryByText('每小時')).toBeNull()
  expect(events).toEqual(['opened', 'dismissed'])
  wait(200)
  expect(events).toEqual(['opened', 'dismissed', 'closed'])
  wait(5000)
  expect(events).toHaveLength(3)
})

const pressBeside = () => void fireEvent.press(screen.getByTestId(/_overlay_backdrop$/, {includeHiddenElements: true}))

test('the second tap of a double tap does not close the sheet that the first one opened', () => {
  renderSheet()
  wait(250)
  act(pressBeside)
  wait(2000)
  expect(screen.getByText('每小時')).toBeTruthy()
})

test.each([
  ['the back button', () => void fakeBack.press()],
  ['a press on the backdrop', pressBeside],
])('%s closes a sheet without starting the next step', (_, dismiss) => {
  const {events} = renderSheet()
  wait(500)
  act(dismiss)
  wait(2000)
  expect(events).toEqual(['opened', 'dismissed'])
  expect(fakeBack.press()).toBe(false)
})

test('a sheet that is shown again while it is closing stays open', () => {
  const {events, show, hide} = renderSheet()
  wait(500)
  hide()
  wait(300)
  show()
  wait(3000)
  expect(screen.getByText('每小時')).toBeTruthy()
  expect(events).toEqual(['opened', 'opened'])
})

test('a closing sheet catches the back button but does not request to be closed again', () => {
  const onBackdropPress = jest.fn()
  const sheetElement = (visible: boolean) =>
    inChinese(<SheetBottom visible={visible} onBackdropPress={onBackdropPress} />)
  const {rerender} = render(sheetElement(true))
  wait(500)
  rerender(sheetElement(false))
  expect(fakeBack.press()).toBe(true)
  expect(onBackdropPress).not.toHaveBeenCalled()
})

test('the back button reaches only the top layer', () => {
  const [closeLower, closeUpper] = [jest.fn(), jest.fn()]
  const {rerender} = render(
    inChinese(
      <>
        <DialogWrapper visible header="A" onRequestClose={closeLower} />
        <DialogWrapper visible header="B" onRequestClose={closeUpper} />
      </>,
    ),
  )
  expect(fakeBack.press()).toBe(true)
  expect([closeLower, closeUpper].map(close => close.mock.calls.length)).toEqual([0, 1])
  // A dialog without `onRequestClose` also consumes the press.
  rerender(inChinese(<ErrorDialog visible errors={{errorMessage: 'C'}} />))
  expect(fakeBack.press()).toBe(true)
  expect(screen.getByText('C')).toBeTruthy()
})

test('a dialog of a covered screen is mounted once the screen returns, and stays mounted from then on', () => {
  const screenWith = (isFocused: boolean) => {
    const navigation = {
      isFocused: () => isFocused,
      addListener: () => () => {},
    } as unknown as NavigationProp<ParamListBase>
    return inChinese(
      <NavigationContext value={navigation}>
        <Text>B</Text>
        <DialogWrapper visible header="A" />
      </NavigationContext>,
    )
  }
  const {rerender} = render(screenWith(false))
  const dialogs = (isFocused: boolean) => {
    rerender(screenWith(isFocused))
    return screen.queryAllByText('A', {includeHiddenElements: true}).length
  }
  expect([false, true, false].map(dialogs)).toEqual([0, 1, 1])
})

test.each([
  ['the default title and button', {message: '再試', errorMessage: '不顯示'}, ['錯誤', '再試', '關閉']],
  [
    'custom texts',
    {errorHead: '付款失敗', errorMessage: '卡已過期', errorButton: '換卡'},
    ['付款失敗', '卡已過期', '換卡'],
  ],
  ['no title if it is empty', {errorHead: '', message: '再試'}, ['再試', '關閉']],
  ['the default texts without an error', undefined, ['錯誤', '關閉']],
])('an error dialog shows %s', (_, errors, expected) => {
  const onClose = jest.fn()
  render(inChinese(<ErrorDialog visible errors={errors} onClose={onClose} />))
  for (const text of expected) expect(screen.getByText(text)).toBeTruthy()
  if (!expected.includes('錯誤')) expect(screen.queryByText('錯誤')).toBeNull()
  fireEvent.press(screen.getByRole('button'))
  expect(onClose).toHaveBeenCalledTimes(1)
})

test('a dialog can render a button from a frozen object', () => {
  const onPress = jest.fn()
  render(inChinese(<DialogWrapper visible actions={[Object.freeze({label: 'confirm', onPress})]} />))
  fireEvent.press(screen.getByRole('button', {name: '確定'}))
  expect(onPress).toHaveBeenCalled()
})
