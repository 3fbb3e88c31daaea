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

it('runs what follows an error once, and only after the person has closed it', () => {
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

it('lets nothing take the place of what shows, and tells the same only once', () => {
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

it('tells of each thing that a notice leads to, though all have failed alike', () => {
  const bills = [jest.fn(), jest.fn()]
  for (const onPress of bills) put(triggerError({errorMessage: '付款失敗', wayOn: {label: '前往帳單', onPress}}))
  for (const _ of bills) fireEvent.press(screen.getByText('前往帳單'))
  expect(bills.map(({mock}) => mock.calls.length)).toEqual([1, 1])
  expect(screen.queryByText('付款失敗')).toBeNull()
})

it('tells a fault of the line once, though what was under way fails one by one', () => {
  const askedAt = Date.now()
  const fail = (more = {}) => put(triggerError({errorMessage: '網絡錯誤', ...more}))
  fail({askedAt})
  fail({errorCode: '00000'})
  fireEvent.press(screen.getByText('關閉'))
  fail({askedAt})
  expect(screen.queryByText('網絡錯誤')).toBeNull()

  // Something asked for since then, or something that was to be written, is news.
  for (const news of [{askedAt: Date.now() + 1}, {}]) {
    fail(news)
    fireEvent.press(screen.getByText('關閉'))
  }
})

it('never shows an empty dialog, and none for a refused sign-in', () => {
  put(triggerFBError({errorCode: '00083'}))
  expect(screen.queryByText('關閉')).toBeNull()
  put(triggerError({}))
  expect(screen.getByText('網絡錯誤，請檢查你的網絡狀態。')).toBeTruthy()
  put(clearModalError())
})

it('keeps a warning until somebody is signed in', () => {
  put(triggerProfileNotCompleteWarning())
  expect(fakeAlert.shown).toHaveLength(0)
  put({type: VALIDATE_TOKEN.SUCCESS, result: {success: true, data: {userId: '1', nftoken: 'T'}}})
  expect(fakeAlert.shown.map(({message}) => message)).toEqual(['你還沒完成個人檔案，是否前往完成？'])
  expect(store.getState().warningAlert.showProfileNotCompleteWarning).toBe(false)
})
