import {act, renderHook} from '@testing-library/react-native'
import {fakeHttp} from '@/platform/http/fake'
import {useWalletStatus} from './useWalletStatus'

test.each([
  ['paid, with nothing more to say', {paid: true}, true],
  ['not paid', {paid: false, paymentResult: {status: 'PAYING'}}, false],
])('a wallet that calls a bill %s is believed', async (_case, data, isPaid) => {
  fakeHttp.reply = () => ({json: {success: true, data}})
  const onPaid = jest.fn()
  const {result} = renderHook(() => useWalletStatus('payme', 'B1', onPaid))
  await act(() => result.current.ask())
  expect(onPaid).toHaveBeenCalledTimes(isPaid ? 1 : 0)
  expect(Boolean(result.current.error)).toBe(!isPaid)
  fakeHttp.requests = []
})
