import {now} from '../clock'
import {localTime} from '../kit'
import {bilingual} from '../bilingual'
import type {BilingualText} from '../bilingual'

export interface StoredNotification {
  id: number
  /** What the app filters by: requests and quotes, orders, promotions, system news. */
  kind: 'qi' | 'deal' | 'promo' | 'sys'
  type: string
  subject: BilingualText
  contentAbbr: BilingualText
  content: BilingualText
  fromName?: BilingualText
  /** A web address, a path in the app, or empty. With a leading "/" it is a page of the company's web site. */
  targetUrl: string
  viewed: boolean
  created: string
  coverImageUrl?: string
  dealTransId?: string
}

/** The given hour on a past day. Today's hours are scaled to lie between midnight and now. */
const moment = (daysAgo: number, hour: number): string => {
  const date = new Date(now())
  const minutesToday = date.getHours() * 60 + date.getMinutes()
  return localTime(daysAgo ? hour * 60 - minutesToday - daysAgo * 1440 : -minutesToday * (1 - hour / 24))
}

type Draft = Omit<StoredNotification, 'id' | 'created' | 'viewed' | 'content' | 'targetUrl'> & {
  at: [daysAgo: number, hour: number]
  content?: BilingualText
  targetUrl?: string
  isUnread?: boolean
}

const newest: Draft[] = [
  {
    at: [0, 22],
    kind: 'sys',
    type: 'ANN',
    isUnread: true,
    subject: bilingual('聖誕及新年假期客戶服務安排', 'Customer service over Christmas and New Year'),
    contentAbbr: bilingual(
      '12月25、26日及1月1日暫停電話服務，訊息會在翌日回覆。',
      'No phone service on 25 and 26 December and 1 January.',
    ),
    content: bilingual(
      '各位專家：\n\n12月25、26日及1月1日，客戶服務熱線暫停。\n\n你仍可隨時在應用程式內收發訊息和報價，我們會在翌日早上回覆查詢。\n\n祝各位佳節快樂，生意興隆！',
      'Dear pros,\n\nOur hotline is closed on 25 and 26 December and on 1 January.\n\nMessages and quotes in the app work as always. We answer on the next morning.\n\nHappy holidays and good business!',
    ),
  },
  {
    at: [0, 20],
    kind: 'deal',
    type: 'DTS',
    isUnread: true,
    subject: bilingual('施小姐購買了你的「家庭外景拍攝」', 'Miss Sze bought your “Family photos outdoors”'),
    contentAbbr: bilingual('請在兩日內聯絡客戶，約定拍攝日期。', 'Please agree on a date within two days.'),
    dealTransId: 'DT5001',
  },
  {
    at: [0, 17],
    kind: 'qi',
    type: 'QV',
    isUnread: true,
    subject: bilingual('客戶看了你的報價', 'A customer has seen your quote'),
    fromName: bilingual('趙太', 'Mrs Chiu'),
    contentAbbr: bilingual('小學補習，逢星期二、四', 'Primary school tutoring, Tuesdays and Thursdays'),
    targetUrl: 'jobs/R24050129/Q24050129',
  },
  {
    at: [0, 9],
    kind: 'promo',
    type: 'PROMOC',
    subject: bilingual('全月通行證：一個月內報價免扣金幣', 'Monthly pass: quote for a month without credits'),
    contentAbbr: bilingual('月底前購買可享首月八折。', '20% off the first month until the end of this month.'),
    coverImageUrl: '/pictures/banner/pass.svg',
    targetUrl: '/zh-hk/monthly-pass',
  },
  {
    at: [1, 21],
    kind: 'promo',
    type: 'PROMO',
    isUnread: true,
    subject: bilingual('攝影器材店合作優惠：專家租借鏡頭九折', 'Partner offer: pros rent lenses at 10% off'),
    contentAbbr: bilingual('結帳時出示專家檔案即可。', 'Just show your profile when you pay.'),
    targetUrl: 'https://www.example.org/lenses',
  },
  {
    at: [1, 16],
    kind: 'qi',
    type: 'QI',
    isUnread: true,
    subject: bilingual('新需求：迷你倉服務，柴灣', 'New request: storage, Chai Wan'),
    fromName: bilingual('梁小姐', 'Miss Leung'),
    contentAbbr: bilingual('書本和冬季衣物，約 20 箱', 'Books and winter clothes, about 20 boxes'),
    targetUrl: 'requests/R24050117',
  },
  {
    at: [1, 10],
    kind: 'sys',
    type: 'GIFT',
    subject: bilingual('你收到一份新年禮物', 'A New Year present for you'),
    contentAbbr: bilingual('更新應用程式後即可領取。', 'Update the app to open it.'),
    // A path that only newer versions of the app know.
    targetUrl: 'presents/2027',
  },
  {
    at: [2, 19],
    kind: 'sys',
    type: 'RV',
    subject: bilingual('譚太給了你五星評價', 'Mrs Tam gave you five stars'),
    contentAbbr: bilingual('「老師很有耐性，小朋友進步很大。」', '“Very patient, and my son has come a long way.”'),
  },
  {
    at: [2, 12],
    kind: 'qi',
    type: 'QI',
    subject: bilingual('新需求：新娘化妝，銅鑼灣', 'New request: bridal makeup, Causeway Bay'),
    fromName: bilingual('Vivian', 'Vivian'),
    contentAbbr: bilingual('新娘和兩位媽媽', 'The bride and both mothers'),
    targetUrl: 'requests/R24050118',
  },
]

/** Repeated to fill the weeks before. */
const routine: Omit<Draft, 'at'>[] = [
  {
    kind: 'qi',
    type: 'QI',
    subject: bilingual('本週有新的需求符合你的檔案', 'New requests this week match your profiles'),
    contentAbbr: bilingual(
      '盡快報價，客戶多數選擇首五位專家。',
      'Be quick: most customers choose among the first five quotes.',
    ),
    targetUrl: 'requests',
  },
  {
    kind: 'sys',
    type: 'CR',
    subject: bilingual('金幣已退回', 'Your credits are back'),
    contentAbbr: bilingual(
      '客戶取消了需求，12 金幣已退回你的錢包。',
      'The customer withdrew the request; 12 credits are in your wallet again.',
    ),
  },
  {
    kind: 'promo',
    type: 'PROMO',
    subject: bilingual('週末買金幣送一成', '10% more credits this weekend'),
    contentAbbr: bilingual('優惠至星期日晚上十一時五十九分。', 'Until Sunday, 23:59.'),
    targetUrl: 'buyCredit',
  },
]

const past = Array.from({length: 16}, (_, index): Draft => ({
  ...routine[index % routine.length]!,
  at: [3 + Math.floor(index * 3.4), 9 + (index % 10)],
}))

export const seedNotifications = () => ({
  /** Newest first. */
  list: [...newest, ...past].map(({at, isUnread = false, ...draft}, index): StoredNotification => ({
    content: draft.contentAbbr,
    targetUrl: '',
    ...draft,
    id: 64_000 - index,
    viewed: !isUnread,
    created: moment(...at),
  })),
  /** Which e-mails the pro wants. */
  config: {creditRefundEmail: true, newReqEmail: true, quoteStatusUpdateEmail: true, quoteViewedEmail: false} as Record<
    string,
    unknown
  >,
  /** Which e-mails the pro wants as a customer. */
  consumerConfig: {quoteReceivedEmail: true, promotionEmail: false} as Record<string, unknown>,
})
