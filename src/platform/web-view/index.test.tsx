import {act, render} from '@testing-library/react-native'
import {createRef} from 'react'
import {WebView} from './index'
import type {WebViewHandle} from './types'

const mockShow = jest.fn(
  (_props: {onShouldStartLoadWithRequest(request: object): boolean; onRenderProcessGone(): void}) => null,
)
jest.mock('react-native-webview', () => ({WebView: (props: never) => mockShow(props)}))
jest.mock('../device', () => ({device: {bundleId: 'test'}}))

beforeEach(() => mockShow.mockClear())

test('the first page is refused if it is not a web page', () => {
  const onError = jest.fn()
  render(<WebView onError={onError} source={{uri: 'file:///data/secret'}} title="A" />)
  expect(mockShow).not.toHaveBeenCalled()
  expect(onError).toHaveBeenCalledTimes(1)
})

test('web pages open in the view; other links go to `onOutside`, unless they come from a frame', () => {
  const onOutside = jest.fn()
  render(<WebView onOutside={onOutside} source={{uri: 'https://maker.test/'}} title="A" />)
  const mayLoad = (url: string, isTopFrame?: boolean) =>
    mockShow.mock.lastCall?.[0].onShouldStartLoadWithRequest({url, isTopFrame})
  expect(['https://other.test/', 'whatsapp://send?text=A'].map(url => mayLoad(url, true))).toEqual([true, false])
  expect(mayLoad('tel:1', false)).toBe(false)
  // Android does not set `isTopFrame`.
  expect(mayLoad('mailto:a@b.test')).toBe(false)
  expect(onOutside.mock.calls).toEqual([['whatsapp://send?text=A'], ['mailto:a@b.test']])
})

test('a page that crashes for the fourth time reports an error, and can be reloaded', () => {
  const onError = jest.fn()
  const page = createRef<WebViewHandle>()
  render(<WebView onError={onError} ref={page} source={{uri: 'https://maker.test/'}} title="A" />)
  const end = () => act(() => mockShow.mock.lastCall?.[0].onRenderProcessGone())
  for (let times = 0; times < 3; times++) end()
  expect(onError).not.toHaveBeenCalled()
  end()
  expect(onError).toHaveBeenCalledTimes(1)

  mockShow.mockClear()
  act(() => page.current?.reload())
  expect(mockShow).toHaveBeenCalled()
})
