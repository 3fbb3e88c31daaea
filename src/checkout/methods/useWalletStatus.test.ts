import {act, renderHook} from '@testing-library/react-native'
import {createElement} from 'react'
import type {PropsWithChildren} from 'react'
import {Provider} from 'react-redux'
import {createTestStore} from '@/core/testStore'
import {fakeHttp} from '@/platform/http/fake'
import {useWalletStatus} from './useWalletStatus'

const store = createTestStore()
const wrapper = ({children}: PropsWithChildren) => createElement(Provider, {store, children})

test.each([
  ['calls `onPaid` if the wallet reports the bill as paid, even without details', {paid: true}, true],
  ['shows an error if the wallet reports the bill as unpaid', {paid: false, paymentResult: {status: 'PAYING'}}, false],
])('%s', async (_case, data, isPaid) => {
  fakeHttp.reply = () => ({json: {success: true, data}})
  const onPaid = jest.fn()
  const {result} = renderHook(() => useWalletStatus('payme', 'B1', onPaid), {wrapper})
  await act(() => result.current.checkStatus())
  expect(onPaid).toHaveBeenCalledTimes(isPaid ? 1 : 0)
  expect(Boolean(result.current.error)).toBe(!isPaid)
  fakeHttp.requests = []
})
