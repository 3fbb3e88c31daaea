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
  const renewals: {resolve: () => void; reject: () => void}[] = []
  const renew = () => new Promise<void>((resolve, reject) => void renewals.push({resolve, reject}))
  const {rerender} = renderHook(
    ({isFocused}: {isFocused: boolean}) =>
      useAutoRefresh({isFetching: false, isFocused, agreesWith: () => true, renew}),
    {wrapper, initialProps: {isFocused: true}},
  )
  return {
    renewals,
    setFocused: (isFocused: boolean) => rerender({isFocused}),
    sell: () =>
      act(() =>
        Object.values(store.getState().deal.newDealSoldCallBack).forEach(callback => callback?.({type: 'SOLD'})),
      ),
  }
}

test('deals sold during a re-fetch of the list cause a single further re-fetch after it', async () => {
  const {renewals, sell} = startList()
  sell()
  sell()
  sell()
  expect(renewals).toHaveLength(1)
  await act(async () => renewals[0]?.resolve())
  expect(renewals).toHaveLength(2)
})

test('a re-fetch that fails while the list is hidden is repeated once when it is shown again', async () => {
  const {renewals, sell, setFocused} = startList()
  setFocused(false)
  sell()
  await act(async () => renewals[0]?.reject())
  expect(renewals).toHaveLength(1)
  setFocused(true)
  expect(renewals).toHaveLength(2)
  await act(async () => renewals[1]?.resolve())
  setFocused(false)
  setFocused(true)
  expect(renewals).toHaveLength(2)
})
