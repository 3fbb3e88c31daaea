import {localTime} from '../kit'
import {bilingual} from '../bilingual'
import type {BilingualText} from '../bilingual'
import {PRO_ID} from './accounts'

const DAY = 24 * 60

/** The redemption code for one session of an order, such as a lesson. */
export interface DealCode {
  code: string
  /** Set once the code is redeemed. */
  usageId?: string
  /** "2026-01-31 18:05" */
  serviceDate?: string
  /** Cents. */
  payoutAmount?: number
}

/** A deal that a customer bought. */
export interface Order {
  id: string
  ownerId: string
  storeId: string
  storeName: BilingualText
  dealTitle: BilingualText
  dealLogoUrl: string
  /** Cents. */
  dealPrice: number
  unit: {value: string; label: BilingualText}
  consumerId: string
  consumerName: BilingualText
  consumerPhone: string
  consumerComment?: BilingualText
  bookDate: string
  expiredDay: string
  paymentAmount: number
  paymentMethod: string
  /** The share of the price that reaches the pro. */
  payoutShare: number
  isRefunded?: boolean
  /** One for each session; redeemed ones first, in the order of their redemption. */
  codes: DealCode[]
}

interface Deal {
  title: BilingualText
  logo: string
  store: [id: string, name: BilingualText]
  /** Cents, for one session. */
  price: number
  unit: [value: string, label: BilingualText]
  times: number
}

const classroom: Deal['store'] = ['P1', bilingual('樂怡教室', 'Lok Yi Classes')]
const english: Deal['store'] = ['P8', bilingual('樂怡英文', 'Lok Yi English')]
const piano: Deal['store'] = ['P9', bilingual('琴聲教室', 'The Piano Room')]
const lesson: Deal['unit'] = ['CLASS', bilingual('堂', 'class')]

const deals = {
  trial: {
    title: bilingual('DSE 數學試堂', 'DSE maths trial lesson'),
    logo: 'notes',
    store: classroom,
    price: 18_050,
    unit: lesson,
    times: 1,
  },
  maths: {
    title: bilingual('DSE 數學五堂套票', 'Five DSE maths lessons'),
    logo: 'maths',
    store: classroom,
    price: 42_000,
    unit: lesson,
    times: 5,
  },
  speaking: {
    title: bilingual('英文會話小組課', 'English conversation group'),
    logo: 'talk',
    store: english,
    price: 25_000,
    unit: lesson,
    times: 2,
  },
  piano: {
    title: bilingual('鋼琴入門四堂', 'Four first piano lessons'),
    logo: 'piano',
    store: piano,
    price: 38_000,
    unit: lesson,
    times: 4,
  },
  theory: {
    title: bilingual('八級樂理模擬試', 'Grade 8 theory mock exam'),
    logo: 'theory',
    store: piano,
    price: 123_450,
    unit: ['TIME', bilingual('次', 'time')],
    times: 1,
  },
  photos: {
    title: bilingual('家庭外景拍攝', 'Family photos outdoors'),
    logo: 'wedding',
    store: ['P2', bilingual('晴空攝影', 'Clear Sky Photo')],
    price: 168_000,
    unit: ['TIME', bilingual('次', 'time')],
    times: 1,
  },
} satisfies Record<string, Deal>

/** What differs from one order to the next. */
type Row = [deal: keyof typeof deals, zh: string, en: string, age: number, used: number, more?: Partial<Order>]

/** Newest first; `age` is in days. Orders 9 to 12 are from the same day, so the first page of ten ends within it. */
const rows: Row[] = [
  ['photos', '施小姐', 'Miss Sze', 0, 0, {consumerId: '20240311186108', consumerPhone: '9126 6536'}],
  [
    'maths',
    '方太',
    'Mrs Fong',
    1,
    2,
    {consumerComment: bilingual('逢星期六上午，最好在圖書館附近。', 'Saturday mornings, best near the library.')},
  ],
  ['trial', 'Ryan', 'Ryan', 1, 0],
  ['piano', '簡先生', 'Mr Kan', 2, 1],
  ['speaking', 'Ivy', 'Ivy', 2, 0, {paymentMethod: 'TO_STORE'}],
  ['theory', '莫太', 'Mrs Mok', 3, 0],
  ['trial', '岑小姐', 'Miss Sum', 3, 1],
  ['maths', '郭先生', 'Mr Kwok', 4, 5],
  ['speaking', 'Leo', 'Leo', 6, 1],
  ['piano', '白小姐', 'Miss Pak', 6, 0],
  ['trial', '辛先生', 'Mr San', 6, 1],
  ['maths', 'Chloe', 'Chloe', 6, 3],
  ['speaking', '聶太', 'Mrs Nip', 8, 2],
  ['theory', '戚小姐', 'Miss Chik', 10, 1],
  ['trial', '邵先生', 'Mr Siu', 13, 0, {isRefunded: true}],
  ['piano', 'Nathan', 'Nathan', 16, 4],
  ['maths', '倪太', 'Mrs Ngai', 19, 4],
  ['speaking', '符小姐', 'Miss Foo', 24, 2],
  ['trial', '翁先生', 'Mr Yung', 28, 1],
  ['piano', 'Zoe', 'Zoe', 33, 4],
  ['theory', '車太', 'Mrs Che', 41, 1],
  ['maths', '安先生', 'Mr On', 52, 5],
  ['speaking', '洪小姐', 'Miss Hung', 58, 2],
  ['trial', '游先生', 'Mr Yau', 66, 1],
  ['piano', 'Dylan', 'Dylan', 80, 4],
  ['maths', '阮太', 'Mrs Yuen', 95, 5],
]

/** Codes are easy to guess in manual tests: 50020320 is the third of order DT5002. */
const codeOf = (order: number, time: number): string => `${order}${String(time).padStart(2, '0')}20`

const dayBefore = (days: number) => localTime(-days * DAY).slice(0, 10)

function orderOf([dealName, zh, en, age, used, more = {}]: Row, index: number): Order {
  const deal: Deal = deals[dealName]
  const number = 5001 + index
  const payoutShare = 0.85
  return {
    id: `DT${number}`,
    ownerId: PRO_ID,
    storeId: deal.store[0],
    storeName: deal.store[1],
    dealTitle: deal.title,
    dealLogoUrl: `/pictures/photo/${deal.logo}.svg`,
    dealPrice: deal.price,
    unit: {value: deal.unit[0], label: deal.unit[1]},
    consumerId: `2024021${String(10 + index)}01${4400 + index}`,
    consumerName: bilingual(zh, en),
    consumerPhone: `${index % 2 ? 9 : 6}${String(3120456 + index * 81_733).slice(0, 3)} ${String(1047 + index * 263).padStart(4, '0')}`,
    // Bought before ten; redemptions, which may be on the same day, start at 10:30.
    bookDate: age === 0 ? localTime(-20).slice(0, 16) : `${dayBefore(age)} 09:${50 - index}`,
    expiredDay: dayBefore(age - 90),
    paymentAmount: deal.price * deal.times,
    paymentMethod: 'CARD',
    payoutShare,
    codes: Array.from({length: deal.times}, (_, time): DealCode => ({
      code: codeOf(number, time + 1),
      ...(time < used && {
        usageId: `U${number}${time + 1}`,
        serviceDate: `${dayBefore(Math.max(1, Math.round((age * (used - time)) / (used + 1))))} ${10 + time * 2}:30`,
        payoutAmount: Math.round(deal.price * payoutShare),
      }),
    })),
    ...more,
  }
}

/** Records keyed by id, not arrays, so that a test can change one entry with a merge patch. */
export const seedDeals = () => ({
  orders: Object.fromEntries(rows.map(orderOf).map(order => [order.id, order])) as Record<string, Order>,
})
