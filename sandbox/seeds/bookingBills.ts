import {localTime} from '../kit'
import type {BilingualText} from '../bilingual'
import {bilingual} from '../bilingual'
import type {Bill} from './bills'

/** Fields that only bills for deals and home care have. Amounts are in cents. */
export interface BookingFields {
  totalPrice?: number
  deposit?: boolean
  requestId?: string
  isRescheduleBill?: boolean
  dealId?: string
  storeName?: BilingualText
  createDate?: string
  dealTransExpiredDay?: string
  brandName?: string
  occupationLabel?: BilingualText
  contact?: {name?: string; phone?: string; email?: string}
  bookDetail?: {
    storeId: string
    storeName: BilingualText
    address: BilingualText
    bookDate: string
    headcount: number
    businessType?: string
    extraData?: string
  }
  packageNumber?: string
  categoryId?: string
  categoryLabel?: BilingualText
  oldServiceStartTime?: string
  oldServiceEndTime?: string
  newServiceStartTime?: string
  newServiceEndTime?: string
  questions?: object[]
}

const DAY = 24 * 60
const dayAt = (days: number, time: string) => `${localTime(days * DAY).slice(0, 10)} ${time}`

const paymentMethods = ['STRIPE', 'PAYME', 'ALIPAYHK', 'XPAY', 'TO_STORE', 'BANK_TRANSFER']
const contact = {name: '陳大文', phone: '+852 91234567', email: 'pro@example.com'}

export const bookingBill = (ownerId: string): Bill => ({
  billId: 'B2',
  ownerId,
  type: 'DP',
  status: 'OPEN',
  price: 20_000,
  totalPrice: 100_000,
  deposit: true,
  currency: 'HKD',
  itemId: 'D200',
  itemName: bilingual('全屋深層清潔', 'Deep cleaning of a whole flat'),
  subTitle: bilingual('包括廚房、浴室及窗戶', 'Kitchen, bathroom and windows included'),
  quantity: 3,
  details: [
    {
      itemName: bilingual('深層清潔\n三位清潔員，四小時', 'Deep cleaning\nThree cleaners for four hours'),
      amount: 100_000,
      parentItemName: bilingual('服務', 'Service'),
    },
  ],
  paymentMethods,
  requestId: 'R20260001',
  dealId: 'D200',
  brandName: '潔家',
  occupationLabel: bilingual('清潔', 'Cleaning'),
  contact,
  bookDetail: {
    storeId: 'S1',
    storeName: bilingual('潔家清潔服務', 'Tidy Home Cleaning'),
    address: bilingual('旺角彌敦道 700 號 12 樓', '12/F, 700 Nathan Road, Mong Kok'),
    bookDate: dayAt(5, '14:00'),
    headcount: 3,
  },
})

export const packageBill = (ownerId: string): Bill => ({
  billId: 'B3',
  ownerId,
  type: 'DP',
  status: 'OPEN',
  price: 123_456,
  currency: 'HKD',
  itemId: 'D300',
  itemName: bilingual('瑜伽十堂套票', 'Ten yoga classes'),
  quantity: 1,
  details: [
    {itemName: bilingual('瑜伽套票', 'Yoga package'), amount: 123_456, parentItemName: bilingual('套票', 'Package')},
  ],
  paymentMethods,
  requestId: 'R20260002',
  dealId: 'D300',
  storeName: bilingual('晨光瑜伽', 'Morning Light Yoga'),
  createDate: dayAt(0, '10:00'),
  dealTransExpiredDay: dayAt(180, '00:00'),
  contact,
})

const answer = (label: BilingualText, more: object = {}) => ({valueType: 'OPTION', label, ...more})

const homeCare = (ownerId: string, billId: string) => ({
  billId,
  ownerId,
  type: 'DB_HOME',
  status: 'OPEN' as const,
  price: 88_000,
  currency: 'HKD',
  itemId: 'P400',
  itemName: bilingual('冷氣機清洗', 'Air-conditioner cleaning'),
  quantity: 1,
  details: [
    {
      itemName: bilingual('分體式冷氣機 × 2', 'Split-type unit × 2'),
      amount: 98_000,
      parentItemName: bilingual('服務', 'Service'),
    },
    {
      itemName: bilingual('早鳥優惠', 'Early-bird offer'),
      amount: -10_000,
      parentItemName: bilingual('優惠', 'Discount'),
    },
  ],
  paymentMethods: ['STRIPE', 'PAYME', 'BANK_TRANSFER'],
  requestId: 'R20260003',
  packageNumber: 'HC400',
  categoryId: 'AIRCON',
  categoryLabel: bilingual('冷氣機清洗', 'Air-conditioner cleaning'),
})

export const homeCareBill = (ownerId: string): Bill => ({
  ...homeCare(ownerId, 'B4'),
  questions: [
    {
      shortLabel: bilingual('服務日期', 'Service date'),
      questionNumber: '1',
      answers: [{dates: dayAt(6, '10:00-12:00')}, {dates: dayAt(7, '14:00-16:00')}],
    },
    {
      shortLabel: bilingual('地址', 'Address'),
      questionNumber: '2',
      address: {address: '沙田正街 11 號', addressDetail: '8 樓 B 室'},
      answers: [],
    },
    {
      shortLabel: bilingual('冷氣機數量', 'Units'),
      questionNumber: '3',
      unit: bilingual('部', ' units'),
      answers: [{valueType: 'NUMBER', value: 2}],
    },
    {
      shortLabel: bilingual('額外要求', 'Extras'),
      questionNumber: '4',
      answers: [
        answer(bilingual('室外機清洗', 'Outdoor unit'), {
          subLabel: bilingual('需使用高空工作台', 'Needs a work platform'),
        }),
        answer(bilingual('其他', 'Other'), {other: '請小心地板'}),
      ],
    },
  ],
})

export const rescheduleBill = (ownerId: string): Bill => ({
  ...homeCare(ownerId, 'B5'),
  isRescheduleBill: true,
  price: 10_000,
  details: [
    {itemName: bilingual('改期費用', 'Rescheduling fee'), amount: 10_000, parentItemName: bilingual('服務', 'Service')},
  ],
  oldServiceStartTime: dayAt(2, '10:00'),
  oldServiceEndTime: dayAt(2, '12:00'),
  newServiceStartTime: dayAt(9, '14:00'),
  newServiceEndTime: dayAt(9, '16:00'),
})
