import {CANCELLED} from './types'
import type {StoreError, StoreProduct, StorePurchase, StorePurchases} from './types'

export {CANCELLED}

/** What the store answers. */
export const fakeStore = {
  mayPay: true,
  products: [] as StoreProduct[],
  purchase: {} as StorePurchase | StoreError,
  receipt: '',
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
  finish: async receipt => void fakeStore.finished.push(receipt),
}

export type * from './types'
