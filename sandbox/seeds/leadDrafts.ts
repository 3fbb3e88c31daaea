import {bilingual} from '../bilingual'
import type {BilingualText} from '../bilingual'
import type {Answer, CustomerRequest, SentQuote} from './leads'

export const HOUR = 60
export const DAY = 24 * HOUR

/** What differs from one request to the next. */
export interface Draft extends Partial<
  Omit<CustomerRequest, 'tags' | 'districts' | 'lastModified' | 'finishTime' | 'categoryId'>
> {
  category: string
  /** A plain string if it is the same in both languages. */
  name: string | BilingualText
  /** Name of the picture. */
  portrait?: string
  districts: number[]
  tags?: ('verified' | 'urgent' | 'regular')[]
  /** Minutes since the customer published it. */
  age: number
  /** Minutes until it closes; below 0 it has closed. */
  left: number
}

const english = bilingual('英語', 'English')

const question = {
  when: bilingual('你想在甚麼時間進行？', 'When would you like it?'),
  budget: bilingual('你的預算是多少？', 'What is your budget?'),
  who: bilingual('誰需要這項服務？', 'Who is it for?'),
  size: bilingual('單位面積有多大？', 'How large is the flat?'),
  address: bilingual('服務地點', 'Where is it?'),
  goal: bilingual('你希望達到甚麼目標？', 'What would you like to achieve?'),
  photos: bilingual('現場相片', 'Photos of the place'),
  count: bilingual('有多少人參加？', 'How many people will come?'),
}

const text = (label: BilingualText, ...value: (string | BilingualText)[]): Answer => ({label, valueType: 'TEXT', value})

/** Charging scheme 2 with direct contact: the quote costs credits. */
const paid = (requireCredit: number) => ({chargeVersion: 2, allowDirectContact: true, requireCredit})
/**
 * Charging scheme 2 without direct contact: the quote is free. The real back end charges these credits when the
 * customer shares the phone number; the sandbox does not.
 */
const free = (requireCredit: number) => ({chargeVersion: 2, allowDirectContact: false, requireCredit})

/** Requests that wait for the pro's quote, the newest first. */
export const waitingDrafts: Draft[] = [
  {
    category: 'HMRE',
    name: bilingual('陳美玲', 'Mei Ling Chan'),
    portrait: 'vivian',
    districts: [204, 1302],
    age: 4,
    left: 3 * DAY,
    ...paid(20),
    tags: ['verified', 'urgent'],
    appointmentType: 'PARTICULAR_DATE',
    eventTime: '10:00',
    duration: 4,
    details: [
      text(question.size, bilingual('約 450 呎，兩房', 'About 450 sq ft, two bedrooms')),
      text(
        bilingual('有甚麼大型傢俬？', 'Which large items are there?'),
        bilingual('雙人床', 'Double bed'),
        bilingual('衣櫃', 'Wardrobe'),
        bilingual('雪櫃', 'Fridge'),
      ),
      {
        label: question.address,
        valueType: 'ADDRESS',
        value: [bilingual('太古康山花園第 3 座', 'Block 3, Kornhill Gardens, Tai Koo')],
      },
      {
        label: question.photos,
        valueType: 'IMAGE',
        imageValue: [
          {label: bilingual('客廳', 'Living room'), url: '/pictures/photo/living.svg'},
          {label: bilingual('睡房', 'Bedroom'), url: '/pictures/photo/bedroom.svg'},
          {label: bilingual('已裝箱物品', 'Packed boxes'), url: '/pictures/photo/boxes.svg'},
        ],
      },
    ],
    description: bilingual(
      '兩邊大廈都有電梯，可停車在門口。希望早上搬，下午要交樓，請報價時註明是否包紙箱和拆裝衣櫃。',
      'Both buildings have lifts and parking at the door. We would like to move in the morning, since the old flat is handed over that afternoon. Please say whether boxes and taking the wardrobe apart are included.',
    ),
  },
  {
    category: 'LAMA',
    name: bilingual('黃先生', 'Mr Wong'),
    portrait: 'wong',
    districts: [603],
    age: 22,
    left: 2 * DAY,
    ...free(30),
    tags: ['verified'],
    appointmentType: 'ONGOING',
    details: [
      text(question.who, bilingual('中四學生', 'A Form 4 student')),
      text(question.goal, bilingual('數學延伸單元二由 3 級升至 5 級', 'Raise Mathematics M2 from level 3 to level 5')),
      {
        label: question.when,
        valueType: 'DATETIME',
        value: [bilingual('星期二 19:00', 'Tuesdays 19:00'), bilingual('星期六 11:00', 'Saturdays 11:00')],
      },
    ],
    description: bilingual(
      '小朋友比較慢熱，希望找有耐性的導師。',
      'My son is a little shy, so we are looking for a patient tutor.',
    ),
  },
  {
    category: 'HCCL',
    name: 'Karen',
    districts: [102],
    age: 45,
    left: 5 * DAY,
    ...paid(12),
    appointmentType: 'IN_NEXT_FEW_DAYS',
    monthlyFeeTierName: bilingual('家居服務', 'Home services'),
    details: [
      text(question.size, bilingual('約 600 呎', 'About 600 sq ft')),
      text(
        bilingual('需要甚麼清潔？', 'What needs cleaning?'),
        bilingual('全屋大掃除', 'The whole flat'),
        bilingual('洗冷氣', 'Air-con cleaning'),
      ),
    ],
  },
  {
    category: 'HPPLD',
    name: bilingual('李太', 'Mrs Lee'),
    portrait: 'lee',
    districts: [904],
    age: 70,
    left: 8 * HOUR,
    chargeVersion: 1,
    requireCredit: 15,
    phoneVerified: false,
    tags: ['urgent'],
    appointmentType: 'ASAP',
    chargeMessage: bilingual(
      '發送本次報價將扣除 15 金幣，報價發出後不設退款。',
      'Sending this quote takes 15 credits, which are not given back afterwards.',
    ),
    details: [
      text(bilingual('哪裏淤塞？', 'What is blocked?'), bilingual('浴室去水位', 'The bathroom drain')),
      {
        label: question.photos,
        valueType: 'IMAGE',
        imageValue: [{label: bilingual('浴室', 'Bathroom'), url: '/pictures/photo/bathroom.svg'}],
      },
    ],
    description: bilingual(
      '水浸到走廊，希望今日內有人上門。',
      'Water is already in the corridor. We need somebody today.',
    ),
  },
  {
    category: 'EWPH',
    name: bilingual('Jason 與 Emily', 'Jason and Emily'),
    portrait: 'emily',
    districts: [104, 402],
    age: 2 * HOUR,
    left: 9 * DAY,
    ...paid(45),
    recommendReqPro: true,
    tags: ['verified', 'regular'],
    appointmentType: 'PARTICULAR_DATE',
    eventTime: '09:00',
    duration: 10,
    details: [
      text(question.count, bilingual('約 120 位賓客', 'About 120 guests')),
      text(question.budget, '$12,000 - $18,000'),
      text(bilingual('你喜歡甚麼風格？', 'Which style do you like?'), bilingual('自然、紀實', 'Natural, documentary')),
    ],
    description: bilingual(
      '早上接新娘，下午在中環教堂行禮，晚上銅鑼灣晚宴。',
      'Morning at the bride’s home, an afternoon ceremony at a church in Central, dinner in Causeway Bay.',
    ),
  },
  {
    category: 'LHPI',
    name: bilingual('何小姐', 'Miss Ho'),
    portrait: 'ho',
    districts: [1405],
    age: 3 * HOUR,
    left: 4 * DAY,
    ...paid(18),
    appointmentType: 'FLEXIBLE',
    details: [
      text(question.who, bilingual('六歲小朋友，初學', 'A six-year-old beginner')),
      text(bilingual('家裏有鋼琴嗎？', 'Is there a piano at home?'), bilingual('有電子琴', 'There is a keyboard')),
    ],
  },
  {
    category: 'OPGR',
    name: 'Tommy',
    portrait: 'tommy',
    districts: [1301],
    age: 4 * HOUR,
    left: 2 * DAY,
    chargeVersion: 1,
    requireCredit: 0,
    appointmentType: 'IN_NEXT_FEW_DAYS',
    chargeMessage: bilingual('發送本次報價為免費。', 'Sending this quote is free.'),
    details: [
      text(
        bilingual('寵物的品種和體重', 'Breed and weight'),
        bilingual('金毛尋回犬，約 30 公斤', 'Golden retriever, about 30 kg'),
      ),
    ],
  },
  {
    category: 'BWDES',
    name: bilingual('林生', 'Mr Lam'),
    portrait: 'lam',
    districts: [703],
    travelTypes: ['REMOTE'],
    age: 5 * HOUR,
    left: 12 * DAY,
    ...paid(40),
    tags: ['verified'],
    appointmentType: 'FLEXIBLE',
    details: [
      text(
        bilingual('網站用途', 'What is the site for?'),
        bilingual('網上商店，約 80 件貨品', 'An online shop with about 80 products'),
      ),
      text(question.budget, '$15,000 - $25,000'),
    ],
    description: bilingual(
      '已有商標和產品相，需要中英文版本。',
      'We have a logo and product photos, and need Chinese and English versions.',
    ),
  },
  {
    category: 'HDAC',
    name: bilingual('張太', 'Mrs Cheung'),
    portrait: 'cheung',
    districts: [1501],
    age: 7 * HOUR,
    left: -2 * HOUR,
    ...paid(10),
    appointmentType: 'ASAP',
    details: [text(bilingual('冷氣機種類', 'Kind of air-conditioner'), bilingual('分體式，兩部', 'Two split units'))],
  },
  {
    category: 'EOCA',
    name: 'Priya',
    portrait: 'karen',
    districts: [902],
    perferLanguage: english,
    age: 9 * HOUR,
    left: 6 * DAY,
    ...free(25),
    appointmentType: 'PARTICULAR_DATE',
    eventTime: '18:30',
    details: [
      text(question.count, bilingual('30 人', '30 people')),
      text(
        bilingual('飲食限制', 'Dietary needs'),
        bilingual('8 位素食', '8 vegetarians'),
        bilingual('不含果仁', 'No nuts'),
      ),
    ],
  },
  {
    category: 'LAEN',
    name: bilingual('周太', 'Mrs Chow'),
    districts: [604],
    age: 11 * HOUR,
    left: 3 * DAY,
    ...paid(22),
    tags: ['regular'],
    appointmentType: 'ONGOING',
    details: [text(question.who, bilingual('小六學生，準備呈分試', 'A Primary 6 student before placement exams'))],
  },
  {
    category: 'HHPA',
    name: bilingual('吳先生', 'Mr Ng'),
    portrait: 'ng',
    districts: [1601],
    age: 13 * HOUR,
    left: 7 * DAY,
    ...paid(28),
    monthlyFeeTierName: bilingual('裝修工程', 'Renovation'),
    appointmentType: 'FLEXIBLE',
    details: [text(question.size, bilingual('380 呎，全屋牆身和天花', '380 sq ft, all walls and ceilings'))],
  },
  {
    category: 'LSSW',
    name: 'Chloe',
    districts: [1401, 1403],
    travelTypes: ['TOPROVIDER'],
    age: 15 * HOUR,
    left: 5 * DAY,
    ...free(16),
    appointmentType: 'ONGOING',
    details: [text(question.who, bilingual('成人初學者兩位', 'Two adult beginners'))],
  },
  {
    category: 'EPFA',
    name: bilingual('馮小姐', 'Miss Fung'),
    portrait: 'hui',
    districts: [405],
    age: 20 * HOUR,
    left: 8 * DAY,
    ...paid(24),
    tags: ['verified'],
    appointmentType: 'PARTICULAR_DATE',
    eventTime: '15:00',
    duration: 2,
    details: [text(question.count, bilingual('一家五口和一隻狗', 'A family of five and a dog'))],
  },
  {
    category: 'BABO',
    name: bilingual('鄧小姐', 'Miss Tang'),
    districts: [503],
    travelTypes: ['REMOTE', 'TOCUSTOMER'],
    age: DAY,
    left: 10 * DAY,
    ...paid(35),
    appointmentType: 'ONGOING',
    details: [text(bilingual('每月單據數量', 'Receipts a month'), bilingual('約 60 張', 'About 60'))],
  },
  {
    category: 'LHDAH',
    name: 'Kelvin',
    portrait: 'kelvin',
    districts: [904],
    travelTypes: ['TOPROVIDER'],
    age: DAY + 3 * HOUR,
    left: 4 * DAY,
    ...free(14),
    appointmentType: 'FLEXIBLE',
    details: [text(question.goal, bilingual('公司周年晚會表演', 'A show for our annual dinner'))],
  },
  {
    category: 'HMST',
    name: bilingual('梁小姐', 'Miss Leung'),
    districts: [207],
    age: DAY + 6 * HOUR,
    left: 6 * DAY,
    ...paid(9),
    appointmentType: 'IN_NEXT_FEW_DAYS',
    details: [
      text(
        bilingual('要存放甚麼？', 'What will you store?'),
        bilingual('書本和冬季衣物，約 20 箱', 'Books and winter clothes, about 20 boxes'),
      ),
    ],
  },
  {
    category: 'EHHMWE',
    name: 'Vivian',
    portrait: 'sofia',
    districts: [402],
    age: 2 * DAY,
    left: 14 * DAY,
    ...paid(30),
    tags: ['verified'],
    appointmentType: 'PARTICULAR_DATE',
    eventTime: '06:00',
    details: [text(question.count, bilingual('新娘、兩位媽媽', 'The bride and both mothers'))],
  },
  {
    category: 'OPDO',
    name: bilingual('羅先生', 'Mr Law'),
    portrait: 'ko',
    districts: [1801],
    age: 2 * DAY + 2 * HOUR,
    left: 3 * DAY,
    ...free(20),
    appointmentType: 'FLEXIBLE',
    details: [
      text(question.goal, bilingual('出街不再拉繩，見到人不再吠', 'No more pulling on the lead or barking at people')),
    ],
  },
  {
    category: 'LLJA',
    name: 'Ryan',
    districts: [606],
    travelTypes: ['REMOTE', 'TOPROVIDER'],
    age: 2 * DAY + 8 * HOUR,
    left: 9 * DAY,
    ...paid(16),
    appointmentType: 'ONGOING',
    details: [text(question.goal, bilingual('年底考日語能力試 N3', 'Pass the JLPT N3 at the end of the year'))],
  },
  {
    category: 'EEMA',
    name: bilingual('許太', 'Mrs Hui'),
    portrait: 'mak',
    districts: [1302],
    age: 3 * DAY,
    left: 5 * DAY,
    ...paid(21),
    appointmentType: 'PARTICULAR_DATE',
    eventTime: '14:00',
    duration: 1,
    details: [
      text(question.who, bilingual('五歲生日會，約 15 位小朋友', 'A fifth birthday party with about 15 children')),
    ],
  },
  {
    category: 'HHKI',
    name: 'Daniel',
    portrait: 'yip',
    districts: [303],
    perferLanguage: english,
    age: 3 * DAY + 5 * HOUR,
    left: 20 * DAY,
    ...paid(60),
    tags: ['verified', 'regular'],
    appointmentType: 'FLEXIBLE',
    details: [
      text(question.budget, '$80,000 - $120,000'),
      {
        label: question.photos,
        valueType: 'IMAGE',
        imageValue: [{label: bilingual('廚房', 'Kitchen'), url: '/pictures/photo/packing.svg'}],
      },
    ],
  },
  {
    category: 'OTCH',
    name: 'Sofia',
    districts: [104],
    travelTypes: ['REMOTE'],
    perferLanguage: english,
    age: 4 * DAY,
    left: 2 * DAY,
    ...free(12),
    appointmentType: 'ASAP',
    details: [
      text(
        bilingual('文件長度', 'How long is the text?'),
        bilingual('約 3,500 字合約', 'A contract of about 3,500 words'),
      ),
    ],
  },
  {
    category: 'LSYO',
    name: bilingual('蔡小姐', 'Miss Choi'),
    districts: [202],
    age: 4 * DAY + 4 * HOUR,
    left: 6 * DAY,
    ...paid(15),
    appointmentType: 'ONGOING',
    details: [text(question.who, bilingual('產後媽媽，希望上門教學', 'A new mother who would like lessons at home'))],
  },
  {
    category: 'BGLO',
    name: bilingual('高先生', 'Mr Ko'),
    portrait: 'tang',
    districts: [703],
    travelTypes: ['REMOTE'],
    age: 5 * DAY,
    left: 11 * DAY,
    ...paid(26),
    appointmentType: 'FLEXIBLE',
    details: [
      text(bilingual('公司業務', 'What does your company do?'), bilingual('精品咖啡店', 'A speciality coffee shop')),
    ],
  },
  {
    category: 'HRMO',
    name: 'Alex',
    districts: [1002],
    age: 5 * DAY + 6 * HOUR,
    left: DAY,
    chargeVersion: 1,
    requireCredit: 5,
    chargeMessage: bilingual('發送本次報價將扣除 5 金幣。', 'Sending this quote takes 5 credits.'),
    appointmentType: 'ASAP',
    details: [text(bilingual('甚麼問題？', 'What is wrong?'), bilingual('屏幕碎裂', 'A cracked screen'))],
  },
  {
    category: 'LSTE',
    name: bilingual('麥太', 'Mrs Mak'),
    districts: [1701],
    travelTypes: ['TOPROVIDER'],
    age: 6 * DAY,
    left: 4 * DAY,
    ...paid(17),
    appointmentType: 'ONGOING',
    details: [text(question.who, bilingual('兩兄弟，八歲和十歲', 'Two brothers, eight and ten'))],
  },
  {
    category: 'EPEV',
    name: 'Michelle',
    districts: [902],
    age: 6 * DAY + 7 * HOUR,
    left: 7 * DAY,
    ...paid(32),
    appointmentType: 'PARTICULAR_DATE',
    eventTime: '19:00',
    duration: 3,
    details: [text(question.count, bilingual('產品發布會，約 80 人', 'A product launch, about 80 people'))],
  },
]

const reminder = bilingual(
  '向客戶索取電話後，對方會收到通知。客戶同意後你便可以看到電話號碼。',
  'The customer is told that you ask for the phone number. You see it once the customer agrees.',
)

/** Quoted requests, one for each state that the customer's phone number can be in. */
export const quotedDrafts: (Draft & {quote: Partial<SentQuote>})[] = [
  {
    category: 'LAPT',
    name: bilingual('趙太', 'Mrs Chiu'),
    portrait: 'chiu',
    districts: [802],
    age: 2 * DAY,
    left: 3 * DAY,
    ...free(18),
    appointmentType: 'ONGOING',
    phoneTip: reminder,
    quote: {
      viewPhone: false,
      status: 'VIEWED',
      priceType: 'FIXED',
      price: 220,
      priceUnit: 'HOUR',
      comment: bilingual(
        '你好，我有八年小學全科補習經驗，可以先試堂。',
        'Hello, I have taught primary pupils for eight years. A trial lesson is welcome.',
      ),
    },
    details: [text(question.who, bilingual('小三學生，全科', 'A Primary 3 student, all subjects'))],
  },
  {
    category: 'LHUK',
    name: bilingual('郭小姐', 'Miss Kwok'),
    portrait: 'kwok',
    districts: [1403],
    age: 3 * DAY,
    left: 5 * DAY,
    ...free(12),
    appointmentType: 'FLEXIBLE',
    phoneTip: reminder,
    askViewPhone: true,
    askViewPhoneBefore: true,
    consumerPhoneShared: false,
    quote: {
      viewPhone: true,
      consumerPhoneShared: false,
      priceType: 'RANGE',
      minPrice: 300,
      maxPrice: 420,
      priceUnit: 'CLASS',
      comment: bilingual(
        '可以上門教，初學者首堂包借琴。',
        'Lessons at your home; I can lend you a ukulele for the first one.',
      ),
    },
    details: [text(question.who, bilingual('成人初學', 'An adult beginner'))],
  },
  {
    category: 'EPFA',
    name: 'Andrew',
    portrait: 'leung',
    districts: [1301],
    perferLanguage: english,
    age: 4 * DAY,
    left: 2 * DAY,
    ...paid(24),
    appointmentType: 'PARTICULAR_DATE',
    eventTime: '16:30',
    duration: 2,
    askViewPhone: true,
    askViewPhoneBefore: true,
    firstWhatsappMessage: bilingual(
      '你好，我是 Vako 上為你報價的專家。',
      'Hello, I am the pro who sent you a quote on Vako.',
    ),
    quote: {
      viewPhone: true,
      status: 'VIEWED',
      priceType: 'FIXED',
      price: 2800,
      priceUnit: 'TIME',
      comment: bilingual('兩小時戶外拍攝，包 40 張修圖。', 'Two hours outdoors, 40 retouched photos included.'),
    },
    details: [text(question.count, bilingual('一家四口', 'A family of four'))],
  },
  {
    category: 'HMRE',
    name: bilingual('葉先生', 'Mr Yip'),
    portrait: 'chow',
    districts: [1203],
    age: 5 * DAY,
    left: DAY,
    ...free(20),
    appointmentType: 'IN_NEXT_FEW_DAYS',
    status: 'HIRED',
    askViewPhone: true,
    askViewPhoneBefore: true,
    consumerPhoneShared: true,
    quote: {
      viewPhone: true,
      consumerPhoneShared: true,
      status: 'VIEWED',
      priceType: 'NMI',
      comment: bilingual(
        '請先提供物品清單，我會即日回覆實價。',
        'Please send me a list of the items and I will reply with a fixed price today.',
      ),
    },
    details: [text(question.size, bilingual('一房單位', 'A one-bedroom flat'))],
  },
]
