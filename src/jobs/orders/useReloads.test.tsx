import {act, renderHook} from '@testing-library/react-native'
import type {ReactNode} from 'react'
import {Provider} from 'react-redux'
import {combineReducers, legacy_createStore as createStore} from 'redux'
import {dealReducer} from './slice'
import {useReloads} from './useReloads'

test('deals that are sold while the list is renewed are brought by one more renewal after it', async () => {
  const store = createStore(combineReducers({deal: dealReducer}))
  const wrapper = ({children}: {children: ReactNode}) => <Provider store={store}>{children}</Provider>
  const ends: (() => void)[] = []
  const renew = () => new Promise<void>(resolve => void ends.push(resolve))
  renderHook(() => useReloads({isFetching: false, isInFront: true, agreesWith: () => true, renew}), {wrapper})
  const sell = () => act(() => Object.values(store.getState().deal.newDealSoldCallBack).forEach(tell => tell?.({type: 'SOLD'})))
  sell()
  sell()
  sell()
  expect(ends).toHaveLength(1)
  await act(async () => ends[0]?.())
  expect(ends).toHaveLength(2)
})
