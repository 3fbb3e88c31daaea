import type {Words} from '../words'
import {words} from '../words'
import {CHAT_OWNER} from './chat'

export interface BillLine {
  itemName: Words
  /** Cents; negative for what is taken off. */
  amount: number
  /** Under which heading the line stands. */
  parentItemName: Words
}

export interface Bill {
  billId: string
  ownerId: string
  /** "BC" for credits, "DP" for a deal, "DB…" for home care. */
  type: string
  status: 'OPEN' | 'PAYING' | 'SUCCESS' | 'FAIL'
  /** Cents. */
  price: number
  currency: string
  itemId: string
  itemName: Words
  quantity: number
  details: BillLine[]
  paymentMethods: string[]
}

export const creditLines = {
  credits: words('金幣', 'Credits'),
  discount: words('優惠', 'Discount'),
}

export const creditBill = (own: Pick<Bill, 'billId' | 'ownerId' | 'price' | 'itemId' | 'itemName' | 'quantity'>): Bill => ({
  type: 'BC',
  status: 'OPEN',
  currency: 'HKD',
  details: [{itemName: own.itemName, amount: own.price, parentItemName: creditLines.credits}],
  paymentMethods: ['STRIPE', 'PAYME', 'ALIPAYHK', 'XPAY', 'TO_STORE', 'BANK_TRANSFER'],
  ...own,
})

/** One that waits to be paid; the others are made as credits are bought. */
export const seedBills = () => ({
  bills: {
    B1: creditBill({
      billId: 'B1',
      ownerId: CHAT_OWNER,
      price: 40_000,
      itemId: 'I100',
      itemName: words('100 金幣', '100 credits'),
      quantity: 100,
    }),
  } as Record<string, Bill>,
})
