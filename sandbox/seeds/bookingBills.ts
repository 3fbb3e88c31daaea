import {localTime} from '../kit'
import type {Words} from '../words'
import {words} from '../words'
import type {Bill} from './bills'

/** What only bills of deals and home care have. Amounts are cents. */
export interface BookingFields {
  totalPrice?: number
  deposit?: boolean
  requestId?: string
  isRescheduleBill?: boolean
  dealId?: string
  storeName?: Words
  createDate?: string
  dealTransExpiredDay?: string
  brandName?: string
  occupationLabel?: Words
  contact?: {name?: string; phone?: string; email?: string}
  bookDetail?: {
    storeId: string
    storeName: Words
    address: Words
    bookDate: string
    headcount: number
    businessType?: string
    extraData?: string
  }
  packageNumber?: string
  categoryId?: string
  categoryLabel?: Words
  oldServiceStartTime?: string
  oldServiceEndTime?: string
  newServiceStartTime?: string
  newServiceEndTime?: string
  questions?: object[]
}

const DAY = 24 * 60
/** So many days from now, at this time. */
const dayAt = (days: number, time: string) => `${localTime(days * DAY).slice(0, 10)} ${time}`

const paidHere = ['STRIPE', 'PAYME', 'ALIPAYHK', 'XPAY', 'TO_STORE', 'BANK_TRANSFER']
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
  itemName: words('全屋深層清潔', 'Deep cleaning of a whole flat'),
  subTitle: words('包括廚房、浴室及窗戶', 'Kitchen, bathroom and windows included'),
  quantity: 3,
  details: [
    {
      itemName: words('深層清潔\n三位清潔員，四小時', 'Deep cleaning\nThree cleaners for four hours'),
      amount: 100_000,
      parentItemName: words('服務', 'Service'),
    },
  ],
  paymentMethods: paidHere,
  requestId: 'R20260001',
  dealId: 'D200',
  brandName: '潔家',
  occupationLabel: words('清潔', 'Cleaning'),
  contact,
  bookDetail: {
    storeId: 'S1',
    storeName: words('潔家清潔服務', 'Tidy Home Cleaning'),
    address: words('旺角彌敦道 700 號 12 樓', '12/F, 700 Nathan Road, Mong Kok'),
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
  itemName: words('瑜伽十堂套票', 'Ten yoga classes'),
  quantity: 1,
  details: [{itemName: words('瑜伽套票', 'Yoga package'), amount: 123_456, parentItemName: words('套票', 'Package')}],
  paymentMethods: paidHere,
  requestId: 'R20260002',
  dealId: 'D300',
  storeName: words('晨光瑜伽', 'Morning Light Yoga'),
  createDate: dayAt(0, '10:00'),
  dealTransExpiredDay: dayAt(180, '00:00'),
  contact,
})

const answer = (label: Words, more: object = {}) => ({valueType: 'OPTION', label, ...more})

const homeCare = (ownerId: string, billId: string) => ({
  billId,
  ownerId,
  type: 'DB_HOME',
  status: 'OPEN' as const,
  price: 88_000,
  currency: 'HKD',
  itemId: 'P400',
  itemName: words('冷氣機清洗', 'Air-conditioner cleaning'),
  quantity: 1,
  details: [
    {
      itemName: words('分體式冷氣機 × 2', 'Split-type unit × 2'),
      amount: 98_000,
      parentItemName: words('服務', 'Service'),
    },
    {itemName: words('早鳥優惠', 'Early-bird offer'), amount: -10_000, parentItemName: words('優惠', 'Discount')},
  ],
  paymentMethods: ['STRIPE', 'PAYME', 'BANK_TRANSFER'],
  requestId: 'R20260003',
  packageNumber: 'HC400',
  categoryId: 'AIRCON',
  categoryLabel: words('冷氣機清洗', 'Air-conditioner cleaning'),
})

export const homeCareBill = (ownerId: string): Bill => ({
  ...homeCare(ownerId, 'B4'),
  questions: [
    {
      shortLabel: words('服務日期', 'Service date'),
      questionNumber: '1',
      answers: [{dates: dayAt(6, '10:00-12:00')}, {dates: dayAt(7, '14:00-16:00')}],
    },
    {
      shortLabel: words('地址', 'Address'),
      questionNumber: '2',
      address: {address: '沙田正街 11 號', addressDetail: '8 樓 B 室'},
      answers: [],
    },
    {
      shortLabel: words('冷氣機數量', 'Units'),
      questionNumber: '3',
      unit: words('部', ' units'),
      answers: [{valueType: 'NUMBER', value: 2}],
    },
    {
      shortLabel: words('額外要求', 'Extras'),
      questionNumber: '4',
      answers: [
        answer(words('室外機清洗', 'Outdoor unit'), {subLabel: words('需使用高空工作台', 'Needs a work platform')}),
        answer(words('其他', 'Other'), {other: '請小心地板'}),
      ],
    },
  ],
})

export const rescheduleBill = (ownerId: string): Bill => ({
  ...homeCare(ownerId, 'B5'),
  isRescheduleBill: true,
  price: 10_000,
  details: [
    {itemName: words('改期費用', 'Rescheduling fee'), amount: 10_000, parentItemName: words('服務', 'Service')},
  ],
  oldServiceStartTime: dayAt(2, '10:00'),
  oldServiceEndTime: dayAt(2, '12:00'),
  newServiceStartTime: dayAt(9, '14:00'),
  newServiceEndTime: dayAt(9, '16:00'),
})
