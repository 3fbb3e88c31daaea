import type {Words} from '../words'
import {words} from '../words'
import {bookingBill, homeCareBill, packageBill, rescheduleBill} from './bookingBills'
import type {BookingFields} from './bookingBills'
import {CHAT_OWNER} from './chat'

interface BillLine {
  itemName: Words
  /** Cents; negative for what is taken off. */
  amount: number
  /** Under which heading the line stands. */
  parentItemName: Words
}

export interface Bill extends BookingFields {
  billId: string
  ownerId: string
  /** "BC" for credits, "DP" for a deal, "DB…" for home care. */
  type: string
  /** "OPEN", "PAYING", "SUCCESS", or one of many names for a payment that was refused. */
  status: string
  /** Cents. */
  price: number
  currency: string
  itemId: string
  itemName: Words
  subTitle?: Words
  quantity: number
  details: BillLine[]
  paymentMethods: string[]
  /** How it is paid, or being paid. */
  attempt?: Attempt
  /** What the payment service is at work on. The bill tells nothing of it yet, and no hung-up line stops it. */
  charge?: {attempt: Attempt; outcome: string; endsAt: number}
}

export interface Attempt {
  id?: string
  paymentMethod: string
  /** Cents. */
  amount: number
  /** The bank waits for its customer until it is answered. */
  bankAnswer?: 'waiting' | 'agreed' | 'refused'
}

export interface Coupon {
  id: string
  name: Words
  /** Cents. */
  discountAmount?: number
  type: string
  typeLabel: Words
  /** A promo code. The coupon is listed once it was given. */
  code?: string
  isRedeemed?: boolean
}

export const creditLines = {
  credits: words('金幣', 'Credits'),
  discount: words('優惠', 'Discount'),
}

export const creditBill = (
  own: Pick<Bill, 'billId' | 'ownerId' | 'price' | 'itemId' | 'itemName' | 'quantity'>,
): Bill => ({
  type: 'BC',
  status: 'OPEN',
  currency: 'HKD',
  details: [{itemName: own.itemName, amount: own.price, parentItemName: creditLines.credits}],
  paymentMethods: ['STRIPE', 'PAYME', 'ALIPAYHK', 'XPAY', 'TO_STORE', 'BANK_TRANSFER'],
  ...own,
})

const coupon = (id: string, name: Words, discountAmount: number, code?: string): Coupon => ({
  id,
  name,
  discountAmount,
  type: 'FIXED',
  typeLabel: words('現金', 'Cash'),
  code,
})

/** Bills that wait to be paid, one of each kind; more are made as credits are bought. */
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
    B2: bookingBill(CHAT_OWNER),
    B3: packageBill(CHAT_OWNER),
    B4: homeCareBill(CHAT_OWNER),
    B5: rescheduleBill(CHAT_OWNER),
  } as Record<string, Bill>,
  coupons: {
    C1: coupon('C1', words('新客優惠', 'Welcome offer'), 2000),
    C2: coupon('C2', words('夏日優惠', 'Summer offer'), 1250),
    C3: coupon('C3', words('專家優惠碼', 'Promo code for pros'), 5000, 'PRO50'),
    C4: coupon('C4', words('免費試用', 'Free trial'), 10_000_000, 'FREE'),
  } as Record<string, Coupon>,
  /** How the next payments go. */
  next: {
    /** In place of what the card or method brings. */
    status: '',
    failReason: words('信用卡被拒絕，請聯絡發卡銀行。', 'Your card was declined. Please contact your bank.'),
    /** How long the payment service needs for a charge. */
    takesMs: 0,
    /** How often a bill still counts as being paid after the bank has answered. */
    payingAnswers: 1,
    /** How often a wallet does not know yet of a payment. */
    unpaidAnswers: 0,
  },
  /** Appointments of the pro with which a new booking may collide, by day. */
  appointments: {} as Record<string, {serviceName: Words; startDate: string; endDate: string}[]>,
})
