/** Stands in for the App Store: the sales that are not finished, and the receipts that it returns one by one. */
const mockStore = {
  sales: [] as {id: string; revocationDateIOS?: number}[],
  sold: {},
  receipts: [] as string[],
  fresh: '',
  refusal: undefined as object | undefined,
  finished: [] as string[],
}
jest.mock('expo-iap', () => ({
  initConnection: async () => true,
  getPendingTransactionsIOS: async () => mockStore.sales,
  getReceiptDataIOS: async () => (mockStore.receipts.length > 1 ? mockStore.receipts.shift() : mockStore.receipts[0]),
  requestReceiptRefreshIOS: async () => mockStore.fresh,
  requestPurchase: async () => {
    if (mockStore.refusal) throw mockStore.refusal
    return mockStore.sold
  },
  finishTransaction: async ({purchase}: {purchase: {id: string}}) => void mockStore.finished.push(purchase.id),
}))

import {storePurchase} from './index'

const OLD = '2000000811111111'
const NEW = '2000000822222222'
const receiptOf = (...ids: string[]) => btoa(`0\x82\x13\x88${ids.map(id => `\x0c\x10${id}`).join('\x02\x01')}\xff`)

beforeEach(() => {
  jest.useFakeTimers()
  Object.assign(mockStore, {
    sales: [{id: NEW}],
    sold: {id: NEW},
    receipts: [receiptOf(OLD)],
    fresh: '',
    refusal: undefined,
    finished: [],
  })
})
afterEach(() => jest.useRealTimers())

const later = async <T>(answer: Promise<T>): Promise<T> => {
  await jest.advanceTimersByTimeAsync(2000)
  return answer
}

test('a receipt without the new sale is read again, and only the sales in a receipt are finished', async () => {
  const both = receiptOf(OLD, NEW)
  mockStore.receipts.push(both)
  // The store may be just as late to list the sale.
  mockStore.sales = []
  expect(await later(storePurchase.purchase('100'))).toMatchObject({id: NEW, transactionReceipt: both})
  expect(await storePurchase.hasOpenSale()).toBe(true)
  await storePurchase.finish(receiptOf(OLD))
  expect(mockStore.finished).toEqual([])
  await storePurchase.finish(both)
  expect(mockStore.finished).toEqual([NEW])
  expect(await storePurchase.hasOpenSale()).toBe(false)
})

test('an outdated receipt is not returned, and the App Store is asked for a new one only on request', async () => {
  mockStore.fresh = receiptOf(NEW)
  expect(await later(storePurchase.purchase('100'))).toMatchObject({id: NEW, transactionReceipt: ''})
  expect(await later(storePurchase.receipt())).toBe('')
  expect(await later(storePurchase.receipt(true))).toBe(mockStore.fresh)
  mockStore.fresh = receiptOf(OLD)
  expect(await later(storePurchase.receipt(true))).toBe('')
  expect(await storePurchase.hasOpenSale()).toBe(true)
})

test.each([
  ['is split between two of its pieces', [{id: NEW}], receiptOf(NEW.replace('0822', '08\x04\x82\x03\xe822'))],
  ['was refunded and is missing from it', [{id: NEW, revocationDateIOS: 1}], receiptOf(OLD)],
])('a receipt is accepted even if a sale %s', async (_case, sales, receipt) => {
  Object.assign(mockStore, {sales, receipts: [receipt]})
  expect(await storePurchase.receipt()).toBe(receipt)
})

test("a purchase that waits for a parent's approval resolves, and a cancelled one rejects", async () => {
  mockStore.refusal = {code: 'deferred-payment', message: 'Waits'}
  expect(await storePurchase.purchase('100')).toEqual({})
  mockStore.refusal = {code: 'user-cancelled', message: 'Cancelled'}
  await expect(storePurchase.purchase('100')).rejects.toMatchObject({code: 'ESKERRORDOMAIN2'})
})
