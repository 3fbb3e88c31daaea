import type {Purchase} from 'expo-iap'
import {CANCELLED} from './types'
import type {StoreError, StorePurchases} from './types'

/** Fetched by the first call: Android phones do not have it. */
const loadKit = () => import('expo-iap')

let connection: Promise<boolean> | undefined

/** Tells whether the phone may pay. A connection that failed is tried anew. */
const connect = async () => {
  const kit = await loadKit()
  connection ??= kit.initConnection()
  try {
    await connection
  } catch (error) {
    connection = undefined
    throw error
  }
  return kit
}

/** The sales that each receipt surely tells of, by its text. */
const salesIn = new Map<string, Purchase[]>()

const readReceipt = async (): Promise<string> => {
  const kit = await connect()
  // First the sales, then the receipt: one that is made in between must not be forgotten with the others.
  const sales = await kit.getPendingTransactionsIOS()
  // A phone's first receipt is written late; the store hands it out when asked, at the price of its own question.
  const receipt = (await kit.getReceiptDataIOS()) || (sales.length > 0 && (await kit.requestReceiptRefreshIOS())) || ''
  salesIn.set(receipt, sales as Purchase[])
  return receipt
}

const errorOf = (cause: unknown): StoreError => {
  const {code, message, ...facts} = cause as Partial<StoreError>
  return {...facts, code: code === 'user-cancelled' ? CANCELLED : String(code ?? ''), message: message ?? String(cause)}
}

export const storePurchase: StorePurchases = {
  canPay: async () => {
    // The owner may have changed that in the phone's settings meanwhile.
    connection = undefined
    await connect()
    return (await connection) === true
  },

  products: async identifiers => {
    const kit = await connect()
    const products = (await kit.fetchProducts({skus: [...identifiers], type: 'in-app'})) ?? []
    return products.map(({id, title, price, displayPrice}) => ({
      identifier: id,
      title,
      price: price ?? 0,
      currencySymbol: displayPrice.replace(/[\d.,\s]/g, ''),
    }))
  },

  purchase: async identifier => {
    try {
      const kit = await connect()
      const result = await kit.requestPurchase({request: {apple: {sku: identifier}}, type: 'in-app'})
      const sale = Array.isArray(result) ? result[0] : result
      // A child's purchase waits for the parents' word. What was sold stays sold when its receipt can't be read.
      return sale ? {...sale, transactionReceipt: await readReceipt().catch(() => '')} : {}
    } catch (cause) {
      throw errorOf(cause)
    }
  },

  receipt: readReceipt,

  hasOpenSale: async () => (await (await connect()).getPendingTransactionsIOS()).length > 0,

  finish: async receipt => {
    const {finishTransaction} = await connect()
    for (const purchase of salesIn.get(receipt) ?? []) await finishTransaction({purchase, isConsumable: true})
    salesIn.delete(receipt)
  },
}

export {CANCELLED} from './types'
export type * from './types'
