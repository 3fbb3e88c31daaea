import type {BilingualText} from '../bilingual'
import {bilingual} from '../bilingual'
import {PRO_ID} from './accounts'
import {bookingBill, homeCareBill, packageBill, rescheduleBill} from './bookingBills'
import type {BookingFields} from './bookingBills'

interface BillLine {
  itemName: BilingualText
  /** Cents; negative for a discount. */
  amount: number
  /** The heading above the line. */
  parentItemName: BilingualText
}

export interface Bill extends BookingFields {
  billId: string
  ownerId: string
  /** "BC" for credits, "DP" for a deal, "DB…" for home care. */
  type: string
  /** "OPEN", "PAYING", "SUCCESS", or one of many names for a failed payment. */
  status: string
  /** Cents. */
  price: number
  currency: string
  itemId: string
  itemName: BilingualText
  subTitle?: BilingualText
  quantity: number
  details: BillLine[]
  paymentMethods: string[]
  /** The latest payment attempt that has reached the bill. */
  attempt?: Attempt
  /** The charge in progress. It does not show on the bill yet, and continues if the app disconnects. */
  charge?: {attempt: Attempt; outcome: string; endsAt: number}
}

export interface Attempt {
  id?: string
  paymentMethod: string
  /** Cents. */
  amount: number
  /** Whether the bank's page still waits for an answer, and the answer. */
  bankAnswer?: 'waiting' | 'agreed' | 'refused'
}

export interface Coupon {
  id: string
  name: BilingualText
  /** Cents. */
  discountAmount?: number
  type: string
  typeLabel: BilingualText
  /** Promo code. A coupon with one is only listed after somebody has entered it. */
  code?: string
  isRedeemed?: boolean
}

export const creditLines = {
  credits: bilingual('金幣', 'Credits'),
  discount: bilingual('優惠', 'Discount'),
}

export const creditBill = (
  fields: Pick<Bill, 'billId' | 'ownerId' | 'price' | 'itemId' | 'itemName' | 'quantity'>,
): Bill => ({
  type: 'BC',
  status: 'OPEN',
  currency: 'HKD',
  details: [{itemName: fields.itemName, amount: fields.price, parentItemName: creditLines.credits}],
  paymentMethods: ['STRIPE', 'PAYME', 'ALIPAYHK', 'XPAY', 'TO_STORE', 'BANK_TRANSFER'],
  ...fields,
})

const coupon = (id: string, name: BilingualText, discountAmount: number, code?: string): Coupon => ({
  id,
  name,
  discountAmount,
  type: 'FIXED',
  typeLabel: bilingual('現金', 'Cash'),
  code,
})

export const seedBills = () => ({
  /** Open bills, one of each kind. Buying credits adds more. */
  bills: {
    B1: creditBill({
      billId: 'B1',
      ownerId: PRO_ID,
      price: 40_000,
      itemId: 'I100',
      itemName: bilingual('100 金幣', '100 credits'),
      quantity: 100,
    }),
    B2: bookingBill(PRO_ID),
    B3: packageBill(PRO_ID),
    B4: homeCareBill(PRO_ID),
    B5: rescheduleBill(PRO_ID),
  } as Record<string, Bill>,
  coupons: {
    C1: coupon('C1', bilingual('新客優惠', 'Welcome offer'), 2000),
    C2: coupon('C2', bilingual('夏日優惠', 'Summer offer'), 1250),
    C3: coupon('C3', bilingual('專家優惠碼', 'Promo code for pros'), 5000, 'PRO50'),
    C4: coupon('C4', bilingual('免費試用', 'Free trial'), 10_000_000, 'FREE'),
  } as Record<string, Coupon>,
  /** Outcome of the next payments; tests change it. */
  next: {
    /** Overrides the outcome that the card or payment method would give. */
    status: '',
    failReason: bilingual('信用卡被拒絕，請聯絡發卡銀行。', 'Your card was declined. Please contact your bank.'),
    /** How long the payment service needs for a charge. */
    takesMs: 0,
    /** How many replies still say "paying" after the pro has answered the bank. */
    payingAnswers: 1,
    /** How many of the next status replies of wallets say "unpaid", even if the bill is paid. */
    unpaidAnswers: 0,
  },
  /** The pro's appointments by day, which a new booking may overlap. */
  appointments: {} as Record<string, {serviceName: BilingualText; startDate: string; endDate: string}[]>,
})
