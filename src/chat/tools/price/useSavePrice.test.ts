import {renderHook} from '@testing-library/react-native'
import {fakeHttp} from '@/platform/http/fake'
import {useSavePrice} from './useSavePrice'

test.each([
  ['is not sent again', '已包材料', 1],
  ['is sent with a changed comment', '不包材料', 2],
])('a new price that was saved without a reply %s', async (_, comment, updates) => {
  const price = {priceType: 'FIXED', price: 1200} as const
  const {result} = renderHook(useSavePrice)
  fakeHttp.requests = []
  fakeHttp.reply = () => null
  await expect(result.current({quoteId: 'Q1', ...price, comment: '已包材料'})).rejects.toBeDefined()
  fakeHttp.reply = () => ({json: {success: true, data: {id: 'Q1', ...price, comment: '已包材料'}}})
  await result.current({quoteId: 'Q1', ...price, comment})
  expect(fakeHttp.requests.filter(({url}) => url.includes('/api/updatequote'))).toHaveLength(updates)
})
