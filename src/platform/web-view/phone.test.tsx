import {render} from '@testing-library/react-native'
import {WebView} from './index'

const mockShow = jest.fn((_props: {onShouldStartLoadWithRequest(request: object): boolean}) => null)
jest.mock('react-native-webview', () => ({WebView: (props: never) => mockShow(props)}))
jest.mock('../device', () => ({device: {bundleId: 'test'}}))

beforeEach(() => mockShow.mockClear())

test('the first page, too, is a web page or none', () => {
  const onError = jest.fn()
  render(<WebView onError={onError} source={{uri: 'file:///data/secret'}} title="A" />)
  expect(mockShow).not.toHaveBeenCalled()
  expect(onError).toHaveBeenCalledTimes(1)
})

test('a page stays among web pages; what else it asks for leaves by its own way out', () => {
  const onOutside = jest.fn()
  render(<WebView onOutside={onOutside} source={{uri: 'https://maker.test/'}} title="A" />)
  const mayLoad = (url: string, isTopFrame?: boolean) =>
    mockShow.mock.lastCall?.[0].onShouldStartLoadWithRequest({url, isTopFrame})
  expect(['https://other.test/', 'whatsapp://send?text=A'].map(url => mayLoad(url, true))).toEqual([true, false])
  expect(mayLoad('tel:1', false)).toBe(false)
  // Android does not say what it is about.
  expect(mayLoad('mailto:a@b.test')).toBe(false)
  expect(onOutside.mock.calls).toEqual([['whatsapp://send?text=A'], ['mailto:a@b.test']])
})
