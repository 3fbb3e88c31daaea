import {openDialog} from '../browser/dialog'
import {phone} from '../browser/phone'
import {browserStore} from '../browser/store'
import {CANCELLED} from './types'
import type {StoreError, StoreProduct, StorePurchases} from './types'

/** A sale of the simulated App Store, which keeps its receipt as a phone does. `phone.store` can make it refuse. */
interface Sale {
  id: string
  product: string
  /** Cents. */
  price: number
  isFinished?: boolean
}

const KEY = 'storeReceipt'
const symbol = 'HK$'
const prices: Partial<Record<string, number>> = {100: 408, 300: 1148, 500: 1848, 1000: 3498}

const productOf = (identifier: string): StoreProduct => {
  const credits = /\d+$/.exec(identifier)?.[0] ?? ''
  return {identifier, title: credits, price: prices[credits] ?? 0, currencySymbol: symbol}
}

const read = (): Sale[] => JSON.parse(browserStore.getItem(KEY) ?? '[]') as Sale[]
const write = (sales: Sale[]) => browserStore.setItem(KEY, JSON.stringify(sales))

/** Finished sales stay in the receipt until the next sale. */
const receiptText = (): string => {
  const sales = read()
  return sales.length && !phone.store.isReceiptLate
    ? JSON.stringify(sales.map(({id, product, price}) => ({id, product, price})))
    : ''
}

const storeError = (code: string, message: string): StoreError => ({code, message})

/** Simulates the sheet in which a phone asks before it pays. */
const confirmPurchase = ({title, price}: StoreProduct): Promise<boolean> =>
  new Promise(answer => {
    openDialog({
      title: 'App Store',
      message: `${title} · ${symbol}${price}`,
      choices: [
        {text: '取消 Cancel', isQuiet: true, onPress: () => answer(false)},
        {text: '購買 Buy', onPress: () => answer(true)},
      ],
      onDismiss: () => answer(false),
    })
  })

export const storePurchase: StorePurchases = {
  canPay: async () => phone.store.mayPay,
  products: async identifiers => identifiers.map(productOf),

  purchase: async identifier => {
    const product = productOf(identifier)
    if (!(await confirmPurchase(product))) throw storeError(CANCELLED, 'Cancelled')
    if (phone.store.error) throw storeError('ESKERRORDOMAIN0', phone.store.error)
    const id = `${Date.now()}`
    write([...read().filter(({isFinished}) => !isFinished), {id, product: identifier, price: product.price * 100}])
    return {transactionIdentifier: id, productIdentifier: identifier, transactionReceipt: receiptText()}
  },

  receipt: async () => receiptText(),
  hasOpenSale: async () => read().some(({isFinished}) => !isFinished),

  finish: async receipt => {
    const ids = (JSON.parse(receipt) as Sale[]).map(({id}) => id)
    write(read().map(sale => (ids.includes(sale.id) ? {...sale, isFinished: true} : sale)))
  },
}

export {CANCELLED} from './types'
export type * from './types'
