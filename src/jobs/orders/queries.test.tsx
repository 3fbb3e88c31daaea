import {QueryClientProvider} from '@tanstack/react-query'
import {act, renderHook, waitFor} from '@testing-library/react-native'
import type {ReactNode} from 'react'
import {Provider} from 'react-redux'
import {queryClient} from '@/core'
import {createTestStore} from '@/core/testStore'
import {fakeHttp} from '@/platform/http/fake'
import type {ScriptedReply} from '@/platform/http/fake'
import {useOrders} from './queries'

afterEach(() => queryClient.clear())

test('a next page that arrives after the list was re-fetched does not remove its new orders', async () => {
  const store = createTestStore()
  const wrapper = ({children}: {children: ReactNode}) => (
    <Provider store={store}>
      <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>
    </Provider>
  )
  const orders = Array.from({length: 14}, (_, index) => ({id: `loaded ${index}`}))
  const pageAt = (url: string): ScriptedReply => {
    const offset = Number(new URL(url).searchParams.get('offset'))
    return {json: {success: true, data: orders.slice(offset, offset + 10), offset, totalCount: orders.length}}
  }
  fakeHttp.reply = ({url}) => pageAt(url)
  const {result} = renderHook(() => useOrders({}), {wrapper})
  const shown = () => result.current.sections.flatMap(({data}) => data.map(({id}) => id))
  await waitFor(() => expect(shown()).toHaveLength(10))

  const waiting: (() => void)[] = []
  fakeHttp.reply = ({url}) => new Promise(resolve => void waiting.push(() => resolve(pageAt(url))))
  orders.unshift({id: 'new'})
  act(() => {
    void result.current.refetchVisible([])
    void result.current.fetchNextPage()
  })
  await waitFor(() => expect(waiting).toHaveLength(2))
  await act(async () => waiting.shift()?.())
  await waitFor(() => expect(shown()[0]).toBe('new'))
  await act(async () => waiting.forEach(answer => answer()))
  await waitFor(() => expect(result.current.isFetching).toBe(false))
  expect(shown()).toEqual(orders.map(({id}) => id))
})
