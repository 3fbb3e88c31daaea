import {act, renderHook} from '@testing-library/react-native'
import type {ReactNode} from 'react'
import {Provider} from 'react-redux'
import {combineReducers, legacy_createStore as createStore} from 'redux'
import {dealReducer} from './slice'
import {useReloads} from './useReloads'

/** The list's own part of it, with a button for each end of a renewal. */
function startList() {
  const store = createStore(combineReducers({deal: dealReducer}))
  const wrapper = ({children}: {children: ReactNode}) => <Provider store={store}>{children}</Provider>
  const renewals: {resolve: () => void; reject: () => void}[] = []
  const renew = () => new Promise<void>((resolve, reject) => void renewals.push({resolve, reject}))
  const {rerender} = renderHook(
    ({isInFront}: {isInFront: boolean}) => useReloads({isFetching: false, isInFront, agreesWith: () => true, renew}),
    {wrapper, initialProps: {isInFront: true}},
  )
  return {
    renewals,
    show: (isInFront: boolean) => rerender({isInFront}),
    sell: () =>
      act(() => Object.values(store.getState().deal.newDealSoldCallBack).forEach(tell => tell?.({type: 'SOLD'}))),
  }
}

test('deals that are sold while the list is renewed are brought by one more renewal after it', async () => {
  const {renewals, sell} = startList()
  sell()
  sell()
  sell()
  expect(renewals).toHaveLength(1)
  await act(async () => renewals[0]?.resolve())
  expect(renewals).toHaveLength(2)
})

test('a renewal that fails while the pro is elsewhere is made up for on the way back', async () => {
  const {renewals, sell, show} = startList()
  show(false)
  sell()
  await act(async () => renewals[0]?.reject())
  expect(renewals).toHaveLength(1)
  show(true)
  expect(renewals).toHaveLength(2)
  await act(async () => renewals[1]?.resolve())
  show(false)
  show(true)
  expect(renewals).toHaveLength(2)
})
