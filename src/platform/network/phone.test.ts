import type * as platform from './index'

let mockTell: (state: {type: string; isConnected: boolean; isInternetReachable?: boolean}) => void
jest.mock('@react-native-community/netinfo', () => ({
  NetInfoStateType: {none: 'none'},
  configure: () => {},
  refresh: async () => {},
  addEventListener: (listener: typeof mockTell) => {
    mockTell = listener
  },
}))
const mockHead = jest.fn(async () => {})
jest.mock('../http', () => ({http: {head: mockHead}}))

test('the back end decides, not the phone, and a slow answer changes nothing', async () => {
  jest.useFakeTimers()
  const {network} = jest.requireActual<typeof platform>('./index')
  const told: (boolean | null)[] = []
  network.onChange(isReachable => told.push(isReachable))
  mockTell({type: 'unknown', isConnected: false})
  // An Android phone in mainland China.
  mockTell({type: 'wifi', isConnected: true, isInternetReachable: false})
  await jest.advanceTimersByTimeAsync(0)
  expect(told).toEqual([true])

  mockHead.mockReturnValueOnce(new Promise(() => {}))
  mockTell({type: 'wifi', isConnected: true, isInternetReachable: false})
  await jest.advanceTimersByTimeAsync(20_000)
  expect(await network.isReachable()).toBe(true)

  mockHead.mockRejectedValueOnce(new Error('Offline'))
  mockTell({type: 'wifi', isConnected: true})
  await jest.advanceTimersByTimeAsync(5000)
  mockTell({type: 'wifi', isConnected: true})
  await jest.advanceTimersByTimeAsync(5000)
  expect(told).toEqual([true, false, true])
  mockTell({type: 'cellular', isConnected: true})
  await jest.advanceTimersByTimeAsync(60_000)
  expect(told).toEqual([true, false, true, true])

  mockTell({type: 'none', isConnected: false})
  mockHead.mockClear()
  await jest.advanceTimersByTimeAsync(120_000)
  expect(await network.isReachable()).toBe(false)
  expect(mockHead).not.toHaveBeenCalled()
  jest.useRealTimers()
})
