import {act, render, screen} from '@testing-library/react-native'
import {IntlProvider} from 'react-intl'
import {Provider} from 'react-redux'
import {combineReducers, createStore} from 'redux'
import {ConnectedSnackbar} from './ConnectedSnackbar'
import {inAppMessageReducer, initialState, triggerSnackbar} from './snackbarSlice'

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

function renderSnackbar() {
  const store = createStore(combineReducers({inAppMessage: inAppMessageReducer}))
  render(
    <Provider store={store}>
      <IntlProvider locale="zh-hk">
        <ConnectedSnackbar />
      </IntlProvider>
    </Provider>,
  )
  return store
}
const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms))

test('a snackbar closes by itself; a newer message replaces it and closes with the same timer', () => {
  const store = renderSnackbar()
  const [first, second] = [jest.fn(), jest.fn()]
  act(() => void store.dispatch(triggerSnackbar('已複製', first, false, false, 98)))
  expect(screen.getByText('已複製')).toBeTruthy()
  pass(1000)
  act(() => void store.dispatch(triggerSnackbar('已儲存', second)))
  expect(screen.queryByText('已複製')).toBeNull()
  expect(store.getState().inAppMessage.bottomPosition).toBeUndefined()
  pass(1999)
  expect(second).not.toHaveBeenCalled()
  pass(1)
  expect([first, second].map(callback => callback.mock.calls.length)).toEqual([0, 1])
  pass(300)
  expect(screen.queryByText('已儲存')).toBeNull()
  expect(store.getState().inAppMessage).toBe(initialState)
})

test('a message for an open sheet is not shown globally and does not block the next global one', () => {
  const store = renderSnackbar()
  act(() => void store.dispatch(triggerSnackbar('在面板內', undefined, true, false, 0, true)))
  expect(screen.queryByText('在面板內')).toBeNull()
  act(() => void store.dispatch(triggerSnackbar('已儲存')))
  expect(screen.getByText('已儲存')).toBeTruthy()
  pass(3300)
  expect(screen.queryByText('已儲存')).toBeNull()
})
