import {act, fireEvent, render, screen} from '@testing-library/react-native'
import {IntlProvider} from 'react-intl'
import {Text} from 'react-native'
import {Provider} from 'react-redux'
import {combineReducers, createStore} from 'redux'
import {SIGNIN} from '@/core'
import type {ScreenNavigation} from '@/core'
import {fakeSmsCode} from '@/platform/sms-code/fake'
import {errorReducer} from '../core/overlays/errorSlice'
import type {Action} from '../core/actions/requestTypes'
import {authReducer} from '../core/session/slice'
import {REQUEST_SMS_CODE, VERIFY_PHONE} from './actions'
import {PhoneVerificationScreen} from './PhoneVerificationScreen'
import type {PhoneVerificationParams} from './PhoneVerificationScreen'
import {phoneReducer, profileReducer} from './slice'

const reducer = combineReducers({auth: authReducer, error: errorReducer, phone: phoneReducer, profile: profileReducer})

function open(params?: Partial<PhoneVerificationParams>, earlier?: Action) {
  const requests: string[] = []
  const onSubmit = jest.fn()
  const store = createStore((state: ReturnType<typeof reducer> | undefined, action: Action) => {
    if (action.type.endsWith('_REQUEST')) requests.push(action.type)
    return reducer(state, action)
  })
  if (earlier) store.dispatch(earlier)
  const route = {key: '', name: '', params: {countryCode: '+852', phone: '91234567', onSubmit, ...params}}
  const {unmount} = render(
    <Provider store={store}>
      <IntlProvider locale="zh-HK" onError={() => {}} textComponent={Text}>
        <PhoneVerificationScreen navigation={{} as ScreenNavigation} route={route} />
      </IntlProvider>
    </Provider>,
  )
  return {close: unmount, onSubmit, requests, dispatch: (action: Action) => act(() => void store.dispatch(action))}
}
const wait = (seconds: number) => act(() => jest.advanceTimersByTime(seconds * 1000))
const box = (number: number) => screen.getByLabelText(`電話號碼驗證 ${number}`)
const digits = () => [1, 2, 3, 4].map(number => String(box(number).props.value)).join('')

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

test('the resend countdown continues after reopening for the same number, and restarts for another', () => {
  const first = open({phone: '60000001'})
  expect(first.requests).toEqual([REQUEST_SMS_CODE.REQUEST])
  first.dispatch({type: REQUEST_SMS_CODE.SUCCESS})
  expect(screen.getByText('重發驗證碼 (59s)')).toBeTruthy()
  wait(20)
  first.close()

  const second = open({phone: '60000001'})
  expect(second.requests).toEqual([])
  expect(screen.getByText('重發驗證碼 (39s)')).toBeTruthy()
  second.close()

  const third = open({phone: '60000002', skipInitialSend: true})
  expect(third.requests).toEqual([])
  expect(screen.getByText('重發驗證碼 (59s)')).toBeTruthy()
  fireEvent.press(screen.getByText(/重發驗證碼/))
  expect(third.requests).toEqual([])
  wait(60)
  fireEvent.press(screen.getByText('重發驗證碼'))
  expect(third.requests).toEqual([REQUEST_SMS_CODE.REQUEST])
  third.close()
})

test('a code can be typed, pasted or read from the SMS, and is cleared when it is refused', () => {
  const logEventOnce = jest.fn()
  const failedBefore = {type: SIGNIN.FAILURE, error: {errorMessage: '帳戶或密碼不正確。'}}
  const {onSubmit, dispatch} = open({phone: '60000003', skipInitialSend: true, logEventOnce}, failedBefore)
  expect(screen.queryByRole('alert')).toBeNull()
  for (const number of [1, 2, 3, 4]) fireEvent.changeText(box(number), String(number))
  expect(onSubmit.mock.calls).toEqual([['1234']])
  fireEvent.changeText(box(4), '45')
  expect(onSubmit).toHaveBeenCalledTimes(1)
  // If there was no reply, typing the last digit again sends the same code once more.
  fireEvent.changeText(box(4), '44')
  expect(onSubmit.mock.calls.splice(1)).toEqual([['1234']])

  dispatch({type: VERIFY_PHONE.FAILURE, error: {errorMessage: '驗證碼不正確'}})
  expect(screen.getByText('驗證碼不正確')).toBeTruthy()
  expect(digits()).toBe('')

  fireEvent.changeText(box(2), '5678')
  act(() => fakeSmsCode.arrive('9012'))
  expect(onSubmit.mock.calls).toEqual([['1234'], ['5678'], ['9012']])
  expect(logEventOnce).toHaveBeenCalledTimes(1)
})
