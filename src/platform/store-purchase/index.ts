import type {Purchase} from 'expo-iap'
import {clock} from '../clock'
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

/** What was paid a moment ago, by its number: the store may not list it yet. */
const justSold = new Map<string, Purchase>()

/** What people have paid and nobody has finished. Of what the store has paid back no receipt tells. */
const openSales = async (): Promise<Purchase[]> => {
  const {getPendingTransactionsIOS} = await connect()
  const listed = await getPendingTransactionsIOS()
  listed.forEach(({id}) => justSold.delete(id))
  return [...listed.filter(({revocationDateIOS}) => !revocationDateIOS), ...justSold.values()]
}

/** A long receipt is signed in pieces, and the head of a piece may stand within a number. */
const PIECE_HEAD = '(?:\\x04(?:\\x82[^]{2}|\\x81[^]|[^]))?'

/** A receipt is signed, not encrypted: the numbers of its sales stand in it as texts. */
const tellsOf = (receipt: string, sales: Purchase[]): boolean => {
  const content = atob(receipt)
  return sales.every(({id}) => new RegExp([...id].join(PIECE_HEAD)).test(content))
}

/** The phone writes its receipt some time after the sale. */
const RECEIPT_DELAY_MS = 1500

/** The sales that each receipt surely tells of, by its text. */
const salesIn = new Map<string, Purchase[]>()

/** An old receipt brings nothing, and would pass for the one of a new sale: the empty text, unless it tells of all that is open. */
const readReceipt = async (mayAsk = false): Promise<string> => {
  const kit = await connect()
  // First the sales, then the receipt: one that is made in between must not be forgotten with the others.
  const sales = await openSales()
  const read = async () => (await kit.getReceiptDataIOS()) ?? ''
  let receipt = await read()
  if (!tellsOf(receipt, sales)) {
    await new Promise<void>(resolve => void clock.after(RECEIPT_DELAY_MS, resolve))
    receipt = await read()
  }
  if (mayAsk && !tellsOf(receipt, sales)) receipt = (await kit.requestReceiptRefreshIOS()) ?? ''
  if (!tellsOf(receipt, sales)) return ''
  salesIn.set(receipt, sales)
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
      if (!sale) return {}
      justSold.set(sale.id, sale)
      // What was sold stays sold when its receipt can't be read.
      return {...sale, transactionReceipt: await readReceipt().catch(() => '')}
    } catch (cause) {
      // A child's purchase waits for the parents' word.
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
