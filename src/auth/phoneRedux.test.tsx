import {act, render} from '@testing-library/react-native'
import {Provider} from 'react-redux'
import {combineReducers, createStore} from 'redux'
import {authReducer} from '../core/session/slice'
import {REQUEST_SMS_CODE} from './actions'
import {phoneRedux} from './phoneRedux'
import {phoneReducer, profileReducer} from './slice'

test('a code counts as newly sent only if it was sent after the screen opened', () => {
  const store = createStore(combineReducers({auth: authReducer, phone: phoneReducer, profile: profileReducer}))
  const sent: unknown[] = []
  function Screen() {
    const {prevIsSmsCodeSent, isSmsCodeSent, prevIsRequestingSmsCode, isRequestingSmsCode} = phoneRedux()
    if (prevIsSmsCodeSent === false && isSmsCodeSent) sent.push([prevIsRequestingSmsCode, isRequestingSmsCode])
    return null
  }
  store.dispatch({type: REQUEST_SMS_CODE.SUCCESS})
  render(
    <Provider store={store}>
      <Screen />
    </Provider>,
  )
  expect(sent).toEqual([])
  act(() => void store.dispatch({type: REQUEST_SMS_CODE.REQUEST}))
  act(() => void store.dispatch({type: REQUEST_SMS_CODE.SUCCESS}))
  expect(sent).toEqual([[true, false]])
})
