import type * as platform from './index'

let mockReport: (state: {type: string; isConnected: boolean; isInternetReachable?: boolean}) => void
jest.mock('@react-native-community/netinfo', () => ({
  NetInfoStateType: {none: 'none'},
  configure: () => {},
  refresh: async () => {},
  addEventListener: (listener: typeof mockReport) => {
    mockReport = listener
  },
}))
const mockHead = jest.fn(async () => {})
jest.mock('../http', () => ({http: {head: mockHead}}))

test('the app is online if the back end replies, and offline without a check if the phone has no network', async () => {
  jest.useFakeTimers()
  const {network} = jest.requireActual<typeof platform>('./index')
  const reported: (boolean | null)[] = []
  network.onChange(isReachable => reported.push(isReachable))
  mockReport({type: 'unknown', isConnected: false})
  // An Android phone in mainland China.
  mockReport({type: 'wifi', isConnected: true, isInternetReachable: false})
  await jest.advanceTimersByTimeAsync(0)
  expect(reported).toEqual([true])

  mockHead.mockReturnValueOnce(new Promise(() => {}))
  mockReport({type: 'wifi', isConnected: true, isInternetReachable: false})
  await jest.advanceTimersByTimeAsync(20_000)
  expect(await network.isReachable()).toBe(true)

  mockHead.mockRejectedValueOnce(new Error('Offline'))
  mockReport({type: 'wifi', isConnected: true})
  await jest.advanceTimersByTimeAsync(5000)
  mockReport({type: 'wifi', isConnected: true})
  await jest.advanceTimersByTimeAsync(5000)
  expect(reported).toEqual([true, false, true])
  mockReport({type: 'cellular', isConnected: true})
  await jest.advanceTimersByTimeAsync(60_000)
  expect(reported).toEqual([true, false, true, true])

  mockReport({type: 'none', isConnected: false})
  mockHead.mockClear()
  await jest.advanceTimersByTimeAsync(120_000)
  expect(await network.isReachable()).toBe(false)
  expect(mockHead).not.toHaveBeenCalled()
  jest.useRealTimers()
})
