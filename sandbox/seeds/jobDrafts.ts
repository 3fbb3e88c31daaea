import {bilingual} from '../bilingual'
import {DAY} from './leadDrafts'
import type {Draft} from './leadDrafts'
import type {SentQuote} from './leads'

type Status = 'QUOTED' | 'HIRED' | 'RATED' | 'CLOSED'

/** Older jobs. `age` is in days. */
const rows: [
  zh: string,
  en: string,
  portrait: string,
  category: string,
  district: number,
  age: number,
  status: Status,
  price: number,
  tags?: string[],
][] = [
  ['何小姐', 'Miss Ho', 'ho', 'LAEN', 603, 6, 'QUOTED', 320, ['跟進中']],
  ['方太', 'Mrs Fong', 'fung', 'LAMA', 1302, 7, 'HIRED', 380, ['熟客', '逢星期六']],
  ['Jason', 'Jason', 'kelvin', 'LHGUA', 204, 9, 'QUOTED', 300],
  ['曾先生', 'Mr Tsang', 'lam', 'HMRE', 1203, 11, 'RATED', 3800, ['熟客']],
  ['Emily', 'Emily', 'emily', 'EWPH', 102, 12, 'QUOTED', 12800, ['跟進中']],
  ['簡先生', 'Mr Kan', 'ko', 'LHPI', 802, 14, 'HIRED', 420, ['逢星期六']],
  ['杜小姐', 'Miss To', 'karen', 'EPFA', 1301, 16, 'CLOSED', 2600],
  ['潘太', 'Mrs Poon', 'cheung', 'LAPT', 1403, 18, 'RATED', 240, ['熟客']],
  ['Samuel', 'Samuel', 'tommy', 'LAMA', 204, 21, 'QUOTED', 450],
  ['余先生', 'Mr Yu', 'yip', 'HMRE', 603, 24, 'CLOSED', 4200],
  ['鄧小姐', 'Miss Tang', 'vivian', 'LHUK', 102, 27, 'HIRED', 330],
  ['Sofia', 'Sofia', 'sofia', 'LLCA', 1302, 30, 'RATED', 400, ['熟客']],
  ['盧太', 'Mrs Lo', 'lee', 'LAEN', 802, 36, 'CLOSED', 280],
  ['龔先生', 'Mr Kung', 'ng', 'EPPR', 1203, 41, 'RATED', 900],
  ['孫小姐', 'Miss Suen', 'mak', 'LHPI', 1301, 48, 'QUOTED', 380],
  ['Ricky', 'Ricky', 'leung', 'EPEV', 1403, 55, 'CLOSED', 5200],
  ['凌太', 'Mrs Ling', 'chiu', 'LAPT', 603, 63, 'RATED', 260],
  ['尹先生', 'Mr Wan', 'chow', 'LAMA', 204, 75, 'RATED', 360],
]

export const jobDrafts: (Draft & {quote: Partial<SentQuote>})[] = rows.map(
  ([zh, en, portrait, category, district, age, status, price, quoteTags = []]) => ({
    category,
    name: bilingual(zh, en),
    portrait,
    districts: [district],
    age: age * DAY,
    left: (3 - age) * DAY,
    status: status === 'QUOTED' ? undefined : status,
    consumerPhoneShared: status === 'HIRED' || status === 'RATED' || undefined,
    quote: {
      status: 'VIEWED',
      priceType: 'FIXED',
      price,
      priceUnit: category.startsWith('L') ? 'HOUR' : 'TIME',
      comment: bilingual(
        '你好，多謝查詢！以下是我的報價，歡迎隨時聯絡。',
        'Hello and thank you for asking! Here is my quote.',
      ),
      quoteTags,
    },
  }),
)
