import {now} from '../clock'
import {timeText} from '../kit'
import {words} from '../words'
import type {Words} from '../words'
import {CHAT_OWNER} from './chat'

/** Credits that are sold together. */
export interface CreditPack {
  id: string
  /** In place of the number of credits. */
  itemName?: Words
  credit: number
  /** Cents. */
  price: number
  /** Tags, joined by commas. */
  comment?: Words
}

export interface Purse {
  credits: number
  /** How many of them were a gift. */
  freeCredits: number
  expiringCreditsMessage?: Words
}

/** Credits that came or went. */
interface CreditMove {
  id: string
  ownerId: string
  /** "2026-01-31 18:05:00" */
  date: string
  comment: Words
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
  itemName: Words
  paymentMethod: string
  /** Cents. */
  amount: number
}

const byId = <Item extends {id: string}>(items: Item[]) =>
  Object.fromEntries(items.map(item => [item.id, item])) as Record<string, Item>

const packs: CreditPack[] = [
  {id: 'I100', credit: 100, price: 40_000},
  {id: 'I300', credit: 300, price: 114_000, comment: words('慳 5%', 'Save 5%')},
  {id: 'I500', credit: 500, price: 180_000, comment: words('推薦,慳 10%', 'Recommend,Save 10%')},
  {
    id: 'I1000',
    itemName: words('團隊套裝 1000 金幣', 'Team pack of 1,000 credits'),
    credit: 1000,
    price: 340_000,
    comment: words('慳 15%', 'Save 15%'),
  },
]

const kinds: [comment: Words, credit: number][] = [
  [words('報價：搬屋服務', 'Quote: house moving'), -20],
  [words('報價：數學補習', 'Quote: maths tutoring'), -12],
  [words('退回金幣：客戶未有查看報價', 'Credits back: the customer never opened your quote'), 12],
  [words('報價：婚禮攝影', 'Quote: wedding photos'), -35],
  [words('充值金幣', 'Credits bought'), 100],
  [words('報價：鋼琴班', 'Quote: piano lessons'), -8],
  [words('免費金幣：完成個人檔案', 'Free credits: profile completed'), 5],
]

/** How many there were this month, in the month before, and so on. */
const monthly = [21, 25, 0, 14, 6]

/** Spread over their month, the newest first. */
const movesOf = (monthsAgo: number, count: number): CreditMove[] => {
  const today = new Date(now())
  const monthAt = (ago: number) => new Date(today.getFullYear(), today.getMonth() - ago, 1).getTime()
  const start = monthAt(monthsAgo)
  const end = monthsAgo ? monthAt(monthsAgo - 1) : today.getTime()
  return Array.from({length: count}, (_, at): CreditMove => {
    const [comment, credit] = kinds[(at + monthsAgo) % kinds.length]!
    return {
      id: `C${monthsAgo}${String(100 - at).padStart(3, '0')}`,
      ownerId: CHAT_OWNER,
      date: timeText(end - ((at + 0.5) / count) * (end - start)),
      comment,
      credit,
    }
  })
}

const card = (id: string, brand: string, last4: string, expMonth: number, expYear: number): SavedCard => ({
  id,
  ownerId: CHAT_OWNER,
  brand,
  last4,
  expMonth,
  expYear,
  default: false,
})

const purchase = (id: string, credit: number, amount: number, more: Partial<Purchase> = {}): Purchase => ({
  id,
  ownerId: CHAT_OWNER,
  status: 'SUCCESS',
  itemName: words(`${credit} 金幣`, `${credit} credits`),
  paymentMethod: 'STRIPE',
  amount,
  ...more,
})

/** Lists are records by id, so that a test can change one entry by a merge patch. */
export const seedWallet = () => ({
  packs: byId(packs),
  /** What each takes off, in percent. */
  promoCodes: {VAKO10: 10} as Record<string, number>,
  /** By user id. Whoever is missing has no credits yet. */
  purses: {
    [CHAT_OWNER]: {
      credits: 320,
      freeCredits: 25,
      expiringCreditsMessage: words('25 免費金幣將於本月底到期。', '25 free credits expire at the end of this month.'),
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
  /** Purchases at the phone's own store that brought credits. */
  creditedReceipts: [] as string[],
})
