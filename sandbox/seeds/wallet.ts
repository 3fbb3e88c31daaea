import {now} from '../clock'
import {timeText} from '../kit'
import {bilingual} from '../bilingual'
import type {BilingualText} from '../bilingual'
import {PRO_ID} from './accounts'

/** A package of credits for sale. */
export interface CreditPack {
  id: string
  /** Shown instead of the number of credits. */
  itemName?: BilingualText
  credit: number
  /** Cents. */
  price: number
  /** Tags, joined by commas. */
  comment?: BilingualText
}

export interface Purse {
  credits: number
  /** How many of them were a gift. */
  freeCredits: number
  expiringCreditsMessage?: BilingualText
}

/** An entry of the coin history. */
interface CreditMove {
  id: string
  ownerId: string
  /** "2026-01-31 18:05:00" */
  date: string
  comment: BilingualText
  credit: number
}

export interface SavedCard {
  id: string
  ownerId: string
  brand: string
  last4: string
  expMonth: number
  expYear: number
  default: boolean
}

export interface Purchase {
  /** Begins with the day: "20260131…" */
  id: string
  ownerId: string
  status: 'SUCCESS' | 'FAIL' | 'PAYING'
  itemName: BilingualText
  paymentMethod: string
  /** Cents. */
  amount: number
}

const byId = <Item extends {id: string}>(items: Item[]) =>
  Object.fromEntries(items.map(item => [item.id, item])) as Record<string, Item>

const packs: CreditPack[] = [
  {id: 'I100', credit: 100, price: 40_000},
  {id: 'I300', credit: 300, price: 114_000, comment: bilingual('慳 5%', 'Save 5%')},
  {id: 'I500', credit: 500, price: 180_000, comment: bilingual('推薦,慳 10%', 'Recommend,Save 10%')},
  {
    id: 'I1000',
    itemName: bilingual('團隊套裝 1000 金幣', 'Team pack of 1,000 credits'),
    credit: 1000,
    price: 340_000,
    comment: bilingual('慳 15%', 'Save 15%'),
  },
]

const kinds: [comment: BilingualText, credit: number][] = [
  [bilingual('報價：搬屋服務', 'Quote: house moving'), -20],
  [bilingual('報價：數學補習', 'Quote: maths tutoring'), -12],
  [bilingual('退回金幣：客戶未有查看報價', 'Credits back: the customer never opened your quote'), 12],
  [bilingual('報價：婚禮攝影', 'Quote: wedding photos'), -35],
  [bilingual('充值金幣', 'Credits bought'), 100],
  [bilingual('報價：鋼琴班', 'Quote: piano lessons'), -8],
  [bilingual('免費金幣：完成個人檔案', 'Free credits: profile completed'), 5],
]

/** Number of entries this month, in the month before, and so on. */
const monthly = [21, 25, 0, 14, 6]

/** Spread over their month, the newest first. */
const movesOf = (monthsAgo: number, count: number): CreditMove[] => {
  const today = new Date(now())
  const monthAt = (ago: number) => new Date(today.getFullYear(), today.getMonth() - ago, 1).getTime()
  const start = monthAt(monthsAgo)
  const end = monthsAgo ? monthAt(monthsAgo - 1) : today.getTime()
  return Array.from({length: count}, (_, index): CreditMove => {
    const [comment, credit] = kinds[(index + monthsAgo) % kinds.length]!
    return {
      id: `C${monthsAgo}${String(100 - index).padStart(3, '0')}`,
      ownerId: PRO_ID,
      date: timeText(end - ((index + 0.5) / count) * (end - start)),
      comment,
      credit,
    }
  })
}

const card = (id: string, brand: string, last4: string, expMonth: number, expYear: number): SavedCard => ({
  id,
  ownerId: PRO_ID,
  brand,
  last4,
  expMonth,
  expYear,
  default: false,
})

const purchase = (id: string, credit: number, amount: number, more: Partial<Purchase> = {}): Purchase => ({
  id,
  ownerId: PRO_ID,
  status: 'SUCCESS',
  itemName: bilingual(`${credit} 金幣`, `${credit} credits`),
  paymentMethod: 'STRIPE',
  amount,
  ...more,
})

/** Records keyed by id, not arrays, so that a test can change one entry with a merge patch. */
export const seedWallet = () => ({
  packs: byId(packs),
  /** Discounts in percent. */
  promoCodes: {VAKO10: 10} as Record<string, number>,
  /** By user id. Accounts without an entry have no credits yet. */
  purses: {
    [PRO_ID]: {
      credits: 320,
      freeCredits: 25,
      expiringCreditsMessage: bilingual(
        '25 免費金幣將於本月底到期。',
        '25 free credits expire at the end of this month.',
      ),
    },
  } as Record<string, Purse>,
  moves: monthly.flatMap((count, monthsAgo) => movesOf(monthsAgo, count)),
  cards: byId([
    {...card('card_1visa', 'Visa', '4242', 8, 2029), default: true},
    card('card_2master', 'MasterCard', '4444', 12, 2030),
  ]),
  /** Newest first. */
  purchases: [
    purchase('202611180412', 100, 40_000),
    purchase('202610030977', 500, 180_000, {paymentMethod: 'STRIP_APPLEPAY'}),
    purchase('202610030976', 500, 180_000, {status: 'FAIL'}),
    purchase('202608210135', 300, 114_050, {status: 'PAYING'}),
  ],
  /** Ids of App Store sales whose credits were added. */
  creditedReceipts: [] as string[],
})
