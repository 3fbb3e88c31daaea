import {act, fireEvent, render, screen} from '@testing-library/react-native'
import {IntlProvider} from 'react-intl'
import {Provider} from 'react-redux'
import {fakeAlert} from '@/platform/alert/fake'
import {clearModalError, triggerError, triggerFBError} from '../actions/modalError'
import type {Action} from '../actions/requestTypes'
import {VALIDATE_TOKEN} from '../session/actions'
import {store} from '../../app/store'
import {ConnectedErrorModal} from './ConnectedErrorModal'
import {ConnectedWarningAlert} from './ConnectedWarningAlert'
import {triggerProfileNotCompleteWarning} from './warningSlice'

const put = (action: {type: string; result?: object}) => act(() => store.dispatch(action as Action))

beforeEach(() => {
  render(
    <Provider store={store}>
      <IntlProvider locale="zh-hk" onError={() => {}}>
        <ConnectedErrorModal />
        <ConnectedWarningAlert />
      </IntlProvider>
    </Provider>,
  )
})

it("runs an error's callback when the pro closes the dialog, not when code clears the error", () => {
  const first = jest.fn()
  const second = jest.fn()
  put(triggerError({errorMessage: '一'}, first))
  fireEvent.press(screen.getByText('關閉'))
  expect(screen.queryByText('一')).toBeNull()
  expect(first).toHaveBeenCalledTimes(1)

  put(triggerError({errorMessage: '二'}, second))
  put(clearModalError())
  expect(second).not.toHaveBeenCalled()
})

it('queues new errors behind the open dialog and merges identical ones', () => {
  const followUps = [jest.fn(), jest.fn()]
  put(triggerError({errorMessage: '購買成功'}))
  put(triggerError({errorMessage: '網絡錯誤'}, followUps[0]))
  put(triggerError({errorMessage: '網絡錯誤'}, followUps[1]))
  expect(screen.getByText('購買成功')).toBeTruthy()
  fireEvent.press(screen.getByText('關閉'))
  expect(screen.getByText('網絡錯誤')).toBeTruthy()
  fireEvent.press(screen.getByText('關閉'))
  expect(screen.queryByText('關閉')).toBeNull()
  expect(followUps.map(({mock}) => mock.calls.length)).toEqual([1, 1])
})

it('shows errors with their own button one by one, even if their texts are the same', () => {
  const bills = [jest.fn(), jest.fn()]
  for (const onPress of bills)
    put(triggerError({errorMessage: '付款失敗', secondaryAction: {label: '前往帳單', onPress}}))
  for (const _ of bills) fireEvent.press(screen.getByText('前往帳單'))
  expect(bills.map(({mock}) => mock.calls.length)).toEqual([1, 1])
  expect(screen.queryByText('付款失敗')).toBeNull()
})

it('does not repeat a dismissed network error for requests that were already in flight', () => {
  const requestedAt = Date.now()
  const fail = (more = {}) => put(triggerError({errorMessage: '網絡錯誤', ...more}))
  fail({requestedAt})
  fail({errorCode: '00000'})
  fireEvent.press(screen.getByText('關閉'))
  fail({requestedAt})
  expect(screen.queryByText('網絡錯誤')).toBeNull()

  // Requests sent since then, and writes, still show their errors.
  for (const news of [{requestedAt: Date.now() + 1}, {}]) {
    fail(news)
    fireEvent.press(screen.getByText('關閉'))
  }
})

it('shows no dialog for a Facebook sign-in error, and a default text for an error without one', () => {
  put(triggerFBError({errorCode: '00083'}))
  expect(screen.queryByText('關閉')).toBeNull()
  put(triggerError({}))
  expect(screen.getByText('網絡錯誤，請檢查你的網絡狀態。')).toBeTruthy()
  put(clearModalError())
})

it('shows the warning about an incomplete profile only once the pro is signed in', () => {
  put(triggerProfileNotCompleteWarning())
  expect(fakeAlert.shown).toHaveLength(0)
  put({type: VALIDATE_TOKEN.SUCCESS, result: {success: true, data: {userId: '1', nftoken: 'T'}}})
  expect(fakeAlert.shown.map(({message}) => message)).toEqual(['你還沒完成個人檔案，是否前往完成？'])
  expect(store.getState().warningAlert.showProfileNotCompleteWarning).toBe(false)
})
