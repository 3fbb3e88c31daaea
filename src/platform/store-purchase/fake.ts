import {CANCELLED} from './types'
import type {StoreError, StoreProduct, StorePurchase, StorePurchases} from './types'

export {CANCELLED}

/** What the store answers. */
export const fakeStore = {
  mayPay: true,
  products: [] as StoreProduct[],
  purchase: {} as StorePurchase | StoreError,
  receipt: '',
  hasOpenSale: false,
  finished: [] as string[],
}

export const storePurchase: StorePurchases = {
  canPay: async () => fakeStore.mayPay,
  products: async () => fakeStore.products,
  purchase: async () => {
    if ('code' in fakeStore.purchase) throw fakeStore.purchase
    return fakeStore.purchase as StorePurchase
  },
  receipt: async () => fakeStore.receipt,
  hasOpenSale: async () => fakeStore.hasOpenSale,
  finish: async receipt => {
    fakeStore.finished.push(receipt)
    // An older receipt contains no open sale.
    if (receipt === fakeStore.receipt) fakeStore.hasOpenSale = false
  },
}

export type * from './types'
