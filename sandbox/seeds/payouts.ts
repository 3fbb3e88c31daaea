import {localTime} from '../kit'
import {bilingual} from '../bilingual'
import type {BilingualText} from '../bilingual'
import {PRO_ID} from './accounts'

/** Money that was sent to a pro, or soon will be. */
export interface Transfer {
  id: string
  ownerId: string
  /** Cents. */
  amount: number
  status: 'PAID' | 'PENDING'
  startDay: string
  endDay: string
  payoutDay: string
}

export interface PayoutAccount {
  id: string
  ownerId: string
  bankCode: string
  bankName: string
  bankAccountNumber: string
  holdName: string
}

const DAY = 24 * 60
const day = (daysAgo: number) => localTime(-daysAgo * DAY).slice(0, 10)

/** One every two weeks, paid three days later. The amount of the newest is not known yet. */
const transfers = () =>
  [0, 214_620, 389_100, 71_400, 1_234_550, 142_800, 298_010].map((amount, index): Transfer => ({
    id: `PO${7106 - index}`,
    ownerId: PRO_ID,
    amount,
    status: index === 0 ? 'PENDING' : 'PAID',
    startDay: day(index * 14 + 13),
    endDay: day(index * 14),
    payoutDay: day(index * 14 - 3),
  }))

const bank = (value: string, zh: string, en: string): {value: string; label: BilingualText} => ({
  value,
  label: bilingual(zh, en),
})

export const banks = [
  bank('003', '渣打銀行（香港）', 'Standard Chartered Bank (Hong Kong)'),
  bank('004', '香港上海滙豐銀行', 'The Hongkong and Shanghai Banking Corporation'),
  bank('006', '花旗銀行', 'Citibank'),
  bank('009', '中國建設銀行（亞洲）', 'China Construction Bank (Asia)'),
  bank('012', '中國銀行（香港）', 'Bank of China (Hong Kong)'),
  bank('015', '東亞銀行', 'The Bank of East Asia'),
  bank('016', '星展銀行（香港）', 'DBS Bank (Hong Kong)'),
  bank('018', '中信銀行（國際）', 'China CITIC Bank International'),
  bank('020', '招商永隆銀行', 'CMB Wing Lung Bank'),
  bank('024', '恒生銀行', 'Hang Seng Bank'),
  bank('025', '上海商業銀行', 'Shanghai Commercial Bank'),
  bank('027', '交通銀行', 'Bank of Communications'),
  bank('028', '大眾銀行（香港）', 'Public Bank (Hong Kong)'),
  bank('035', '華僑銀行（香港）', 'OCBC Bank (Hong Kong)'),
  bank('038', '大有銀行', 'Tai Yau Bank'),
  bank('039', '集友銀行', 'Chiyu Banking Corporation'),
  bank('040', '大新銀行', 'Dah Sing Bank'),
  bank('041', '創興銀行', 'Chong Hing Bank'),
  bank('043', '南洋商業銀行', 'Nanyang Commercial Bank'),
  bank('061', '大生銀行', 'Tai Sang Bank'),
  bank('072', '中國工商銀行（亞洲）', 'Industrial and Commercial Bank of China (Asia)'),
  bank('128', '富邦銀行（香港）', 'Fubon Bank (Hong Kong)'),
  bank('250', '花旗銀行（香港）', 'Citibank (Hong Kong)'),
  bank('387', '眾安銀行', 'ZA Bank'),
  bank('388', '理慧銀行', 'livi bank'),
  bank('389', 'Mox Bank', 'Mox Bank'),
  bank('390', '匯立銀行', 'WeLab Bank'),
  bank('391', '富融銀行', 'Fusion Bank'),
  bank('392', '平安數字銀行', 'PAO Bank'),
  bank('393', '天星銀行', 'Airstar Bank'),
  bank('395', '螞蟻銀行（香港）', 'Ant Bank (Hong Kong)'),
]

/** Records keyed by id, not arrays, so that a test can change one entry with a merge patch. */
export const seedPayouts = () => ({
  transfers: Object.fromEntries(transfers().map(transfer => [transfer.id, transfer])) as Record<string, Transfer>,
  accounts: {
    BA1: {
      id: 'BA1',
      ownerId: PRO_ID,
      bankCode: '024',
      bankName: '恒生銀行',
      bankAccountNumber: '387123456882',
      holdName: 'CHAN LOK YI',
    },
  } as Record<string, PayoutAccount>,
})
