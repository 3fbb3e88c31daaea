import {act, renderHook} from '@testing-library/react-native'
import type {ReactNode} from 'react'
import {Provider} from 'react-redux'
import {combineReducers, legacy_createStore as createStore} from 'redux'
import {dealReducer} from './slice'
import {useAutoRefresh} from './useAutoRefresh'

/** Runs the hook with re-fetches that the test resolves or rejects. */
function startList() {
  const store = createStore(combineReducers({deal: dealReducer}))
  const wrapper = ({children}: {children: ReactNode}) => <Provider store={store}>{children}</Provider>
  const refetches: {resolve: () => void; reject: () => void}[] = []
  const refetch = () => new Promise<void>((resolve, reject) => void refetches.push({resolve, reject}))
  const {rerender} = renderHook(
    ({isFocused}: {isFocused: boolean}) =>
      useAutoRefresh({isFetching: false, isFocused, agreesWith: () => true, refetch}),
    {wrapper, initialProps: {isFocused: true}},
  )
  return {
    refetches,
    setFocused: (isFocused: boolean) => rerender({isFocused}),
    sell: () =>
      act(() =>
        Object.values(store.getState().deal.newDealSoldCallBack).forEach(callback => callback?.({type: 'SOLD'})),
      ),
  }
}

test('deals sold during a re-fetch of the list cause a single further re-fetch after it', async () => {
  const {refetches, sell} = startList()
  sell()
  sell()
  sell()
  expect(refetches).toHaveLength(1)
  await act(async () => refetches[0]?.resolve())
  expect(refetches).toHaveLength(2)
})

test('a re-fetch that fails while the list is hidden is repeated once when it is shown again', async () => {
  const {refetches, sell, setFocused} = startList()
  setFocused(false)
  sell()
  await act(async () => refetches[0]?.reject())
  expect(refetches).toHaveLength(1)
  setFocused(true)
  expect(refetches).toHaveLength(2)
  await act(async () => refetches[1]?.resolve())
  setFocused(false)
  setFocused(true)
  expect(refetches).toHaveLength(2)
})
