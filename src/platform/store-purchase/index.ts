import type {Purchase} from 'expo-iap'
import {clock} from '../clock'
import {CANCELLED} from './types'
import type {StoreError, StorePurchases} from './types'

/** Loaded on first use, because builds for Android do not include it. */
const loadIap = () => import('expo-iap')

let connection: Promise<boolean> | undefined

/** Connects to the App Store once. After a failure the next call tries again. */
const connect = async () => {
  const iap = await loadIap()
  connection ??= iap.initConnection()
  try {
    await connection
  } catch (error) {
    connection = undefined
    throw error
  }
  return iap
}

/** Recent sales by id, which the store may not list yet. */
const justSold = new Map<string, Purchase>()

/** Sales that were paid but not finished. Refunded ones are left out, because no receipt contains them. */
const openSales = async (): Promise<Purchase[]> => {
  const {getPendingTransactionsIOS} = await connect()
  const listed = await getPendingTransactionsIOS()
  listed.forEach(({id}) => justSold.delete(id))
  return [...listed.filter(({revocationDateIOS}) => !revocationDateIOS), ...justSold.values()]
}

/** A long receipt is split into pieces, and the header of a piece may interrupt a sale's id. */
const PIECE_HEADER = '(?:\\x04(?:\\x82[^]{2}|\\x81[^]|[^]))?'

/** Whether a receipt contains all of these sales. It is signed but not encrypted, so their ids appear in it as text. */
const containsAll = (receipt: string, sales: Purchase[]): boolean => {
  const content = atob(receipt)
  return sales.every(({id}) => new RegExp([...id].join(PIECE_HEADER)).test(content))
}

/** How long to wait for the receipt if the phone has not updated it yet. */
const RECEIPT_DELAY_MS = 1500

/** The sales that each receipt is known to contain, by the receipt's text. */
const salesIn = new Map<string, Purchase[]>()

/**
 * Returns an empty text unless the receipt contains every open sale. An older one would pass for that of a new sale,
 * but bring no credits.
 */
const readReceipt = async (mayAsk = false): Promise<string> => {
  const iap = await connect()
  // Reads the sales before the receipt: a sale made in between must not be finished with the others.
  const sales = await openSales()
  const read = async () => (await iap.getReceiptDataIOS()) ?? ''
  let receipt = await read()
  if (!containsAll(receipt, sales)) {
    await new Promise<void>(resolve => void clock.after(RECEIPT_DELAY_MS, resolve))
    receipt = await read()
  }
  if (mayAsk && !containsAll(receipt, sales)) receipt = (await iap.requestReceiptRefreshIOS()) ?? ''
  if (!containsAll(receipt, sales)) return ''
  salesIn.set(receipt, sales)
  return receipt
}

const errorOf = (cause: unknown): StoreError => {
  const {code, message, ...facts} = cause as Partial<StoreError>
  return {...facts, code: code === 'user-cancelled' ? CANCELLED : String(code ?? ''), message: message ?? String(cause)}
}

export const storePurchase: StorePurchases = {
  canPay: async () => {
    // Connects again, because purchases may have been turned on or off in the phone's settings meanwhile.
    connection = undefined
    await connect()
    return (await connection) === true
  },

  products: async identifiers => {
    const iap = await connect()
    const products = (await iap.fetchProducts({skus: [...identifiers], type: 'in-app'})) ?? []
    return products.map(({id, title, price, displayPrice}) => ({
      identifier: id,
      title,
      price: price ?? 0,
      currencySymbol: displayPrice.replace(/[\d.,\s]/g, ''),
    }))
  },

  purchase: async identifier => {
    try {
      const iap = await connect()
      const result = await iap.requestPurchase({request: {apple: {sku: identifier}}, type: 'in-app'})
      const sale = Array.isArray(result) ? result[0] : result
      if (!sale) return {}
      justSold.set(sale.id, sale)
      // The purchase has succeeded even if its receipt can't be read.
      return {...sale, transactionReceipt: await readReceipt().catch(() => '')}
    } catch (cause) {
      // A child's purchase waits for a parent's approval.
      if ((cause as Partial<StoreError>).code === 'deferred-payment') return {}
      throw errorOf(cause)
    }
  },

  receipt: readReceipt,

  hasOpenSale: async () => (await openSales()).length > 0,

  finish: async receipt => {
    const {finishTransaction} = await connect()
    for (const purchase of salesIn.get(receipt) ?? []) {
      await finishTransaction({purchase, isConsumable: true})
      justSold.delete(purchase.id)
    }
    salesIn.delete(receipt)
  },
}

export {CANCELLED} from './types'
export type * from './types'
