import type {NetInfoState} from '@react-native-community/netinfo'
import type * as platform from './index'

let mockTell: (state: Partial<NetInfoState>) => void
jest.mock('@react-native-community/netinfo', () => ({
  configure: () => {},
  refresh: async () => {},
  addEventListener: (listener: typeof mockTell) => { mockTell = listener },
}))
const mockHead = jest.fn(async () => {})
jest.mock('../http', () => ({http: {head: mockHead}}))

test('the back end decides, not the phone, and a slow answer changes nothing', async () => {
  jest.useFakeTimers()
  const {network} = jest.requireActual<typeof platform>('./index')
  const told: (boolean | null)[] = []
  network.onChange(isReachable => told.push(isReachable))
  // An Android phone in mainland China.
  mockTell({isConnected: true, isInternetReachable: false})
  await jest.advanceTimersByTimeAsync(0)
  expect(told).toEqual([true])

  mockHead.mockReturnValueOnce(new Promise(() => {}))
  mockTell({isConnected: true, isInternetReachable: false})
  await jest.advanceTimersByTimeAsync(20_000)
  expect(await network.isReachable()).toBe(true)

  mockHead.mockRejectedValueOnce(new Error('Offline'))
  mockTell({isConnected: true})
  await jest.advanceTimersByTimeAsync(5000)
  // Then from Wi-Fi to mobile data.
  mockTell({isConnected: true})
  await jest.advanceTimersByTimeAsync(60_000)
  expect(told).toEqual([true, false, true, true])

  mockTell({isConnected: false})
  mockHead.mockClear()
  await jest.advanceTimersByTimeAsync(120_000)
  expect(await network.isReachable()).toBe(false)
  expect(mockHead).not.toHaveBeenCalled()
  jest.useRealTimers()
})
