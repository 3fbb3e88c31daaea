import {QueryClientProvider} from '@tanstack/react-query'
import {act, renderHook, waitFor} from '@testing-library/react-native'
import type {ReactNode} from 'react'
import {Provider} from 'react-redux'
import {fakeHttp} from '@/platform/http/fake'
import type {ScriptedReply} from '@/platform/http/fake'
import {createTestStore} from '../testStore'
import {getApi} from './api'
import {apiReducerFactory} from './apiReducerFactory'
import {useInfiniteChat, useInfiniteCustom, useInfiniteQueryWithError} from './listHooks'
import {queryClient} from './queryClient'
import {useMutationWithError, useQueryWithError} from './queryHooks'
import {uploadFileHook} from './uploadFileHook'

let store: ReturnType<typeof createTestStore>
const wrapper = ({children}: {children: ReactNode}) => (
  <Provider store={store}>
    <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>
  </Provider>
)
const refused = {success: false, errorCode: '00010', errorMessage: '不可報價'}
const shown = () => store.getState().error

beforeEach(() => {
  store = createTestStore()
  queryClient.clear()
  fakeHttp.requests = []
  fakeHttp.reply = () => ({json: {success: true, data: {n: 1}, serverTime: 5}})
})
afterAll(() => queryClient.clear())

test("a query returns the reply's data separately from its other fields", async () => {
  const onSuccess = jest.fn()
  const {result} = renderHook(() => useQueryWithError(['x'], () => getApi('/x'), false, {onSuccess}), {wrapper})
  expect(result.current.data).toEqual({})
  await waitFor(() => expect(result.current.data).toEqual({n: 1}))
  expect(result.current.dataInfo).toEqual({success: true, serverTime: 5})
  expect(onSuccess).toHaveBeenCalledTimes(1)
})

test('a query returns its default data if the reply has none', async () => {
  fakeHttp.reply = () => ({json: {success: true, data: null}})
  const {result} = renderHook(() => useQueryWithError<string[]>(['x'], () => getApi('/x'), false, {}, ['none']), {
    wrapper,
  })
  await waitFor(() => expect(result.current.isSuccess).toBe(true))
  expect(result.current.data).toEqual(['none'])
})

test.each([
  [false, true],
  [true, false],
])('with silent = %p, a failed query opens the error dialog: %p', async (silent, opens) => {
  fakeHttp.reply = () => ({json: refused})
  const {result} = renderHook(() => useQueryWithError(['x'], () => getApi('/x'), silent), {wrapper})
  await waitFor(() => expect(result.current.isError).toBe(true))
  expect(fakeHttp.requests).toHaveLength(1)
  expect(shown().showError).toBe(opens)
})

test('a failed query is loading again while it is re-fetched', async () => {
  fakeHttp.reply = () => ({json: refused})
  const {result} = renderHook(() => useQueryWithError(['x'], () => getApi('/x')), {wrapper})
  await waitFor(() => expect(result.current.isError).toBe(true))
  expect(result.current.isLoading).toBe(false)
  fakeHttp.reply = () => new Promise(() => {})
  act(() => void result.current.refetch())
  await waitFor(() => expect(result.current.isLoading).toBe(true))
})

test.each<[string, () => {isFetching: boolean; error: unknown; refetch: () => unknown}]>([
  ['query', () => useQueryWithError(['x'], () => getApi('/x'))],
  ['list', () => useInfiniteQueryWithError(['x'], 'get', request)],
])('a failed re-fetch of a %s shows its error once, not again when the screen reopens', async (_kind, useIt) => {
  const open = async () => {
    const screen = renderHook(useIt, {wrapper})
    await waitFor(() => expect(screen.result.current.isFetching).toBe(false))
    return screen
  }
  const {result, unmount} = await open()
  fakeHttp.reply = () => null
  act(() => void result.current.refetch())
  await waitFor(() => expect(shown().showError).toBe(true))
  unmount()
  store.dispatch({type: 'CLEAR_MODAL_ERROR'})
  fakeHttp.reply = () => ({json: {success: true, data: {n: 2}}})
  expect((await open()).result.current.error).toBeNull()
  expect(shown().showError).toBe(false)
})

test('a mutation shows its error every time it fails', async () => {
  fakeHttp.reply = () => ({json: refused})
  const {result} = renderHook(() => useMutationWithError(() => getApi('/x')), {wrapper})
  for (let i = 0; i < 2; i++) {
    store.dispatch({type: 'CLEAR_MODAL_ERROR'})
    act(() => result.current.mutate())
    await waitFor(() => expect(shown().notices[0]?.error.errorMessage).toBe('不可報價'))
  }
})

/** 45 items in pages of 20, in the three formats that replies have. */
const formats: Record<string, (offset: number) => object> = {
  envelope: offset => ({data: [offset], totalCount: 45, offset}),
  data: offset => ({data: {messages: [offset], senders: {}, totalCount: 45, offset}}),
  named: offset => ({data: {deals: [offset], total: 45, offset, filter: 'all'}, totalCount: 45, offset}),
}
const request = {url: '/list', limit: 20}

interface GrowingList {
  data: object
  isFetching: boolean
  hasNextPage: boolean
  fetchNextPage: () => unknown
}
test.each<[format: string, useList: () => GrowingList, merged: object]>([
  ['envelope', () => useInfiniteQueryWithError(['l'], 'get', request), {data: [0, 20, 40], totalCount: 45, offset: 40}],
  [
    'data',
    () => useInfiniteQueryWithError(['l'], 'post', {...request, dataParamsName: 'messages'}),
    {messages: [0, 20, 40], totalCount: 45, offset: 40},
  ],
  ['data', () => useInfiniteChat(['l'], request), {messages: [0, 20, 40], totalCount: 45, offset: 40}],
  [
    'named',
    () => useInfiniteCustom(['l'], 'deals', request, false, {}, 'total'),
    {deals: [0, 20, 40], totalCount: 45, offset: 40},
  ],
])('a list in the "%s" format loads page by page up to its end', async (format, useList, merged) => {
  fakeHttp.reply = ({url}): ScriptedReply => {
    const offset = Number(new URL(url, 'http://x').searchParams.get('offset'))
    return {json: {success: true, ...formats[format]?.(offset)}}
  }
  const {result} = renderHook(useList, {wrapper})
  for (const pages of [1, 2, 3]) {
    await waitFor(() => expect(fakeHttp.requests).toHaveLength(pages))
    await waitFor(() => expect(result.current.isFetching).toBe(false))
    expect(result.current.hasNextPage).toBe(pages < 3)
    if (pages < 3) act(() => void result.current.fetchNextPage())
  }
  expect(result.current.data).toMatchObject(merged)
})

test("a screen's own request merges pages, keeps its content after a failure and can be reset", async () => {
  const useNotices = apiReducerFactory<number[]>('NOTICES', '/notices', (page, current) => [
    ...(current || []),
    ...page,
  ])
  const {result} = renderHook(() => useNotices(), {wrapper})
  const fetch = async (reply: ScriptedReply, clear = false) => {
    fakeHttp.reply = () => reply
    act(() => result.current[1][0]({}, 'get', {}, undefined, clear))
    const [[atOnce, isFetching]] = result.current
    expect(isFetching).toBe(true)
    await waitFor(() => expect(result.current[0][1]).toBe(false))
    return atOnce
  }
  await fetch({json: {success: true, data: [1]}})
  expect(await fetch({json: {success: true, data: [2]}})).toEqual([1])
  expect(result.current[0][0]).toEqual([1, 2])
  await fetch({json: refused})
  expect(result.current[0]).toEqual([[1, 2], false, true, '不可報價', '00010'])
  expect(await fetch({json: {success: true, data: null}}, true)).toBe('')
  expect(result.current[0][0]).toBeUndefined()
  act(() => result.current[1][1]())
  expect(result.current[0]).toEqual(['', false, false, '', ''])
  expect(shown().showError).toBe(false)
})

test.each([
  [{json: {success: true, data: ['/a.jpg']}}, [false, false, 100, ['/a.jpg'], '']],
  [{json: refused}, [false, true, 0, null, '不可報價']],
  [{status: 502, json: {success: true}}, [false, true, 0, null, '系統暫時未能處理，請稍後再試。']],
  [null, [false, true, 0, null, '網絡錯誤，請檢查你的網絡狀態。']],
])('an upload with the reply %j ends in the state %j', async (reply, state) => {
  fakeHttp.reply = () => reply
  const {result} = renderHook(() => uploadFileHook(), {wrapper})
  const files = [{name: 'mediaFile', type: 'image/jpeg', filename: 'a.jpg', data: 'AA=='}]
  const extra = [{name: 'profileId', data: '7'}]
  let upload: Promise<unknown> = Promise.resolve()
  act(() => {
    upload = result.current[1]({mediaCategory: 'LOGO', files, additionalParams: extra})
  })
  // `uploading`: screens act when it turns false again.
  expect(result.current[0][0]).toBe(true)
  await act(async () => void (await upload))
  expect(result.current[0]).toEqual(state)
  expect(fakeHttp.requests[0]?.parts).toEqual([{name: 'mediaCategory', data: 'LOGO'}, ...extra, ...files])
})
