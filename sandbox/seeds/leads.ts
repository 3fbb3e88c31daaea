import {localTime} from '../kit'
import type {Words} from '../words'

const HOUR = 60
const DAY = 24 * HOUR

export interface Answer {
  label: Words
  valueType: 'TEXT' | 'DATETIME' | 'ADDRESS' | 'IMAGE'
  value?: (string | Words)[]
  imageValue?: {label: Words; url: string}[]
}

/** One customer's request and what the pro did with it. */
export interface CustomerRequest {
  id: string
  /** Where the request stands for the pro: only those waiting are in the lead list. */
  lead: 'WAIT_QUOTED' | 'QUOTED' | 'SKIPPED'
  consumerId: string
  consumerName: Words
  logoUrl?: string
  /** The real number; replies hide it until the customer allows it. */
  phoneNumber: string
  categoryId: string
  categoryLabel: Words
  displayLabel: Words
  tags: {tip: Words; icon: string}[]
  districts: number[]
  districtNames: Words[]
  travelTypes: string[]
  perferLanguage: Words
  appointmentType: string
  eventDate?: string
  eventTime?: string
  duration?: number
  details: Answer[]
  description?: Words
  lastModified: string
  finishTime: string
  requireCredit: number
  chargeVersion: number
  allowDirectContact?: boolean
  monthlyFeeTierName?: Words
  chargeMessage?: Words
  recommendReqPro?: boolean
  phoneVerified: boolean
  quoteReceived: number
  maximumQuote: number
  status?: string
  type?: string
  quoteStatus?: string
  quoteId?: string
  phoneTip?: Words
  askViewPhone?: boolean
  askViewPhoneBefore?: boolean
  consumerPhoneShared?: boolean
  preferContactMethod?: string
  firstWhatsappMessage?: Words
  unreadChatMessages?: number
}

export interface SentQuote {
  id: string
  requestId: string
  consumerId: string
  categoryName: Words
  status: string
  created: string
  priceType: string
  price?: number
  minPrice?: number
  maxPrice?: number
  priceUnit?: string
  priceInfo?: string
  comment: string | Words
  attachmentUrls?: string[]
  events: {eventType: string}[]
  viewPhone: boolean
  consumerPhoneShared?: boolean
  assistMatch?: boolean
  notice?: {id: string} | null
  quoteTags: string[]
}

const words = (zh: string, en: string): Words => ({zh, en})

const districts: Record<number, Words> = {
  102: words('西營盤', 'Sai Ying Pun'),
  104: words('中環', 'Central'),
  202: words('北角', 'North Point'),
  204: words('太古', 'Tai Koo'),
  207: words('柴灣', 'Chai Wan'),
  303: words('黃竹坑', 'Wong Chuk Hang'),
  402: words('銅鑼灣', 'Causeway Bay'),
  405: words('跑馬地', 'Happy Valley'),
  503: words('荔枝角', 'Lai Chi Kok'),
  603: words('九龍塘', 'Kowloon Tong'),
  604: words('何文田', 'Ho Man Tin'),
  606: words('紅磡', 'Hung Hom'),
  703: words('觀塘', 'Kwun Tong'),
  802: words('鑽石山', 'Diamond Hill'),
  902: words('尖沙咀', 'Tsim Sha Tsui'),
  904: words('旺角', 'Mong Kok'),
  1002: words('東涌', 'Tung Chung'),
  1203: words('粉嶺', 'Fanling'),
  1301: words('西貢', 'Sai Kung'),
  1302: words('將軍澳', 'Tseung Kwan O'),
  1401: words('沙田', 'Sha Tin'),
  1403: words('大圍', 'Tai Wai'),
  1405: words('馬鞍山', 'Ma On Shan'),
  1501: words('大埔', 'Tai Po'),
  1601: words('荃灣', 'Tsuen Wan'),
  1701: words('屯門', 'Tuen Mun'),
  1801: words('元朗', 'Yuen Long'),
}

const categories = {
  LAMA: words('數學補習', 'Math Tutoring'),
  LAEN: words('英文補習', 'English Tutoring'),
  LAPT: words('小學補習', 'Primary School Tutoring'),
  LLJA: words('日文班', 'Japanese Lesson'),
  LHPI: words('鋼琴班', 'Piano Lesson'),
  LHUK: words('夏威夷小結他班', 'Ukulele Lesson'),
  LHDAH: words('Hip Hop舞蹈班', 'Hip Hop Dance Lesson'),
  LSSW: words('游泳班', 'Swimming Lesson'),
  LSYO: words('瑜伽班', 'Yoga Lesson'),
  HMRE: words('搬屋服務', 'Relocation'),
  HMST: words('迷你倉服務', 'Storage'),
  HHPA: words('油漆服務', 'Painting'),
  HHKI: words('廚房裝修', 'Kitchen Renovation'),
  HPPLD: words('通渠服務', 'Drain Unblocking'),
  HDAC: words('冷氣維修', 'Air-Con Repair'),
  HCCL: words('家居清潔', 'Home Cleaning'),
  EWPH: words('婚禮攝影', 'Wedding Photography'),
  EPFA: words('家庭攝影', 'Family Photography'),
  EPEV: words('活動攝影', 'Event Photography'),
  EHHMWE: words('新娘化妝', 'Bridal Makeup'),
  EOCA: words('到會服務', 'Catering'),
  EEMA: words('魔術表演', 'Magic Show'),
  OPGR: words('寵物美容', 'Pet Grooming'),
  OPDO: words('狗隻訓練', 'Dog Training'),
  BWDES: words('網頁設計', 'Web Design'),
  BGLO: words('商標設計', 'Logo Design'),
  BABO: words('簿記服務', 'Bookkeeping'),
  OTCH: words('中文翻譯', 'Chinese Translation'),
  HRMO: words('手機維修', 'Phone Repair'),
  LSTE: words('網球班', 'Tennis Lesson'),
}
type CategoryId = keyof typeof categories

const tags = {
  verified: {tip: words('電話已驗證', 'Phone verified'), icon: '/pictures/icon/phone.svg'},
  urgent: {tip: words('急需服務', 'Urgent'), icon: '/pictures/icon/clock.svg'},
  regular: {tip: words('曾聘用專家', 'Hired before'), icon: '/pictures/icon/star.svg'},
}

const cantonese = words('廣東話', 'Cantonese')
const english = words('英語', 'English')

const question = {
  when: words('你想在甚麼時間進行？', 'When would you like it?'),
  budget: words('你的預算是多少？', 'What is your budget?'),
  who: words('誰需要這項服務？', 'Who is it for?'),
  size: words('單位面積有多大？', 'How large is the flat?'),
  address: words('服務地點', 'Where is it?'),
  goal: words('你希望達到甚麼目標？', 'What would you like to achieve?'),
  photos: words('現場相片', 'Photos of the place'),
  count: words('有多少人參加？', 'How many people will come?'),
}

const text = (label: Words, ...value: (string | Words)[]): Answer => ({label, valueType: 'TEXT', value})

/** What differs from one request to the next. */
interface Draft extends Partial<
  Omit<CustomerRequest, 'tags' | 'districts' | 'lastModified' | 'finishTime' | 'categoryId'>
> {
  category: CategoryId
  name: Words
  districts: number[]
  tags?: (keyof typeof tags)[]
  /** Minutes since the customer published it. */
  age: number
  /** Minutes until it closes; below 0 it has closed. */
  left: number
}

/** Scheme 2 with direct contact: the quote costs credits. */
const paid = (requireCredit: number) => ({chargeVersion: 2, allowDirectContact: true, requireCredit})
/** Scheme 2 without it: the quote is free, the phone number costs credits. */
const free = (requireCredit: number) => ({chargeVersion: 2, allowDirectContact: false, requireCredit})

const drafts: Draft[] = [
  {
    category: 'HMRE',
    name: words('陳美玲', 'Mei Ling Chan'),
    districts: [204, 1302],
    age: 4,
    left: 3 * DAY,
    ...paid(20),
    tags: ['verified', 'urgent'],
    appointmentType: 'PARTICULAR_DATE',
    eventTime: '10:00',
    duration: 4,
    details: [
      text(question.size, words('約 450 呎，兩房', 'About 450 sq ft, two bedrooms')),
      text(
        words('有甚麼大型傢俬？', 'Which large items are there?'),
        words('雙人床', 'Double bed'),
        words('衣櫃', 'Wardrobe'),
        words('雪櫃', 'Fridge'),
      ),
      {
        label: question.address,
        valueType: 'ADDRESS',
        value: [words('太古康山花園第 3 座', 'Block 3, Kornhill Gardens, Tai Koo')],
      },
      {
        label: question.photos,
        valueType: 'IMAGE',
        imageValue: [
          {label: words('客廳', 'Living room'), url: '/pictures/photo/living.svg'},
          {label: words('睡房', 'Bedroom'), url: '/pictures/photo/bedroom.svg'},
          {label: words('已裝箱物品', 'Packed boxes'), url: '/pictures/photo/boxes.svg'},
        ],
      },
    ],
    description: words(
      '兩邊大廈都有電梯，可停車在門口。希望早上搬，下午要交樓，請報價時註明是否包紙箱和拆裝衣櫃。',
      'Both buildings have lifts and parking at the door. We would like to move in the morning, since the old flat is handed over that afternoon. Please say whether boxes and taking the wardrobe apart are included.',
    ),
  },
  {
    category: 'LAMA',
    name: words('黃先生', 'Mr Wong'),
    districts: [603],
    age: 22,
    left: 2 * DAY,
    ...free(30),
    tags: ['verified'],
    appointmentType: 'ONGOING',
    details: [
      text(question.who, words('中四學生', 'A Form 4 student')),
      text(question.goal, words('數學延伸單元二由 3 級升至 5 級', 'Raise Mathematics M2 from level 3 to level 5')),
      {
        label: question.when,
        valueType: 'DATETIME',
        value: [words('星期二 19:00', 'Tuesdays 19:00'), words('星期六 11:00', 'Saturdays 11:00')],
      },
    ],
    description: words(
      '小朋友比較慢熱，希望找有耐性的導師。',
      'My son is a little shy, so we are looking for a patient tutor.',
    ),
  },
  {
    category: 'HCCL',
    name: words('Karen', 'Karen'),
    districts: [102],
    age: 45,
    left: 5 * DAY,
    ...paid(12),
    appointmentType: 'IN_NEXT_FEW_DAYS',
    monthlyFeeTierName: words('家居服務', 'Home services'),
    details: [
      text(question.size, words('約 600 呎', 'About 600 sq ft')),
      text(
        words('需要甚麼清潔？', 'What needs cleaning?'),
        words('全屋大掃除', 'The whole flat'),
        words('洗冷氣', 'Air-con cleaning'),
      ),
    ],
  },
  {
    category: 'HPPLD',
    name: words('李太', 'Mrs Lee'),
    districts: [904],
    age: 70,
    left: 8 * HOUR,
    chargeVersion: 1,
    requireCredit: 15,
    phoneVerified: false,
    tags: ['urgent'],
    appointmentType: 'ASAP',
    chargeMessage: words(
      '發送本次報價將扣除 15 金幣，報價發出後不設退款。',
      'Sending this quote takes 15 credits, which are not given back afterwards.',
    ),
    details: [
      text(words('哪裏淤塞？', 'What is blocked?'), words('浴室去水位', 'The bathroom drain')),
      {
        label: question.photos,
        valueType: 'IMAGE',
        imageValue: [{label: words('浴室', 'Bathroom'), url: '/pictures/photo/bathroom.svg'}],
      },
    ],
    description: words('水浸到走廊，希望今日內有人上門。', 'Water is already in the corridor. We need somebody today.'),
  },
  {
    category: 'EWPH',
    name: words('Jason 與 Emily', 'Jason and Emily'),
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
      text(question.count, words('約 120 位賓客', 'About 120 guests')),
      text(question.budget, '$12,000 - $18,000'),
      text(words('你喜歡甚麼風格？', 'Which style do you like?'), words('自然、紀實', 'Natural, documentary')),
    ],
    description: words(
      '早上接新娘，下午在中環教堂行禮，晚上銅鑼灣晚宴。',
      'Morning at the bride’s home, an afternoon ceremony at a church in Central, dinner in Causeway Bay.',
    ),
  },
  {
    category: 'LHPI',
    name: words('何小姐', 'Miss Ho'),
    districts: [1405],
    age: 3 * HOUR,
    left: 4 * DAY,
    ...paid(18),
    appointmentType: 'FLEXIBLE',
    details: [
      text(question.who, words('六歲小朋友，初學', 'A six-year-old beginner')),
      text(words('家裏有鋼琴嗎？', 'Is there a piano at home?'), words('有電子琴', 'There is a keyboard')),
    ],
  },
  {
    category: 'OPGR',
    name: words('Tommy', 'Tommy'),
    districts: [1301],
    age: 4 * HOUR,
    left: 2 * DAY,
    chargeVersion: 1,
    requireCredit: 0,
    appointmentType: 'IN_NEXT_FEW_DAYS',
    chargeMessage: words('發送本次報價為免費。', 'Sending this quote is free.'),
    details: [
      text(
        words('寵物的品種和體重', 'Breed and weight'),
        words('金毛尋回犬，約 30 公斤', 'Golden retriever, about 30 kg'),
      ),
    ],
  },
  {
    category: 'BWDES',
    name: words('林生', 'Mr Lam'),
    districts: [703],
    travelTypes: ['REMOTE'],
    age: 5 * HOUR,
    left: 12 * DAY,
    ...paid(40),
    tags: ['verified'],
    appointmentType: 'FLEXIBLE',
    details: [
      text(
        words('網站用途', 'What is the site for?'),
        words('網上商店，約 80 件貨品', 'An online shop with about 80 products'),
      ),
      text(question.budget, '$15,000 - $25,000'),
    ],
    description: words(
      '已有商標和產品相，需要中英文版本。',
      'We have a logo and product photos, and need Chinese and English versions.',
    ),
  },
  {
    category: 'HDAC',
    name: words('張太', 'Mrs Cheung'),
    districts: [1501],
    age: 7 * HOUR,
    left: -2 * HOUR,
    ...paid(10),
    appointmentType: 'ASAP',
    details: [text(words('冷氣機種類', 'Kind of air-conditioner'), words('分體式，兩部', 'Two split units'))],
  },
  {
    category: 'EOCA',
    name: words('Priya', 'Priya'),
    districts: [902],
    perferLanguage: english,
    age: 9 * HOUR,
    left: 6 * DAY,
    ...free(25),
    appointmentType: 'PARTICULAR_DATE',
    eventTime: '18:30',
    details: [
      text(question.count, words('30 人', '30 people')),
      text(words('飲食限制', 'Dietary needs'), words('8 位素食', '8 vegetarians'), words('不含果仁', 'No nuts')),
    ],
  },
  {
    category: 'LAEN',
    name: words('周太', 'Mrs Chow'),
    districts: [604],
    age: 11 * HOUR,
    left: 3 * DAY,
    ...paid(22),
    tags: ['regular'],
    appointmentType: 'ONGOING',
    details: [text(question.who, words('小六學生，準備呈分試', 'A Primary 6 student before placement exams'))],
  },
  {
    category: 'HHPA',
    name: words('吳先生', 'Mr Ng'),
    districts: [1601],
    age: 13 * HOUR,
    left: 7 * DAY,
    ...paid(28),
    monthlyFeeTierName: words('裝修工程', 'Renovation'),
    appointmentType: 'FLEXIBLE',
    details: [text(question.size, words('380 呎，全屋牆身和天花', '380 sq ft, all walls and ceilings'))],
  },
  {
    category: 'LSSW',
    name: words('Chloe', 'Chloe'),
    districts: [1401, 1403],
    travelTypes: ['TOPROVIDER'],
    age: 15 * HOUR,
    left: 5 * DAY,
    ...free(16),
    appointmentType: 'ONGOING',
    details: [text(question.who, words('成人初學者兩位', 'Two adult beginners'))],
  },
  {
    category: 'EPFA',
    name: words('馮小姐', 'Miss Fung'),
    districts: [405],
    age: 20 * HOUR,
    left: 8 * DAY,
    ...paid(24),
    tags: ['verified'],
    appointmentType: 'PARTICULAR_DATE',
    eventTime: '15:00',
    duration: 2,
    details: [text(question.count, words('一家五口和一隻狗', 'A family of five and a dog'))],
  },
  {
    category: 'BABO',
    name: words('鄧小姐', 'Miss Tang'),
    districts: [503],
    travelTypes: ['REMOTE', 'TOCUSTOMER'],
    age: DAY,
    left: 10 * DAY,
    ...paid(35),
    appointmentType: 'ONGOING',
    details: [text(words('每月單據數量', 'Receipts a month'), words('約 60 張', 'About 60'))],
  },
  {
    category: 'LHDAH',
    name: words('Kelvin', 'Kelvin'),
    districts: [904],
    travelTypes: ['TOPROVIDER'],
    age: DAY + 3 * HOUR,
    left: 4 * DAY,
    ...free(14),
    appointmentType: 'FLEXIBLE',
    details: [text(question.goal, words('公司周年晚會表演', 'A show for our annual dinner'))],
  },
  {
    category: 'HMST',
    name: words('梁小姐', 'Miss Leung'),
    districts: [207],
    age: DAY + 6 * HOUR,
    left: 6 * DAY,
    ...paid(9),
    appointmentType: 'IN_NEXT_FEW_DAYS',
    details: [
      text(
        words('要存放甚麼？', 'What will you store?'),
        words('書本和冬季衣物，約 20 箱', 'Books and winter clothes, about 20 boxes'),
      ),
    ],
  },
  {
    category: 'EHHMWE',
    name: words('Vivian', 'Vivian'),
    districts: [402],
    age: 2 * DAY,
    left: 14 * DAY,
    ...paid(30),
    tags: ['verified'],
    appointmentType: 'PARTICULAR_DATE',
    eventTime: '06:00',
    details: [text(question.count, words('新娘、兩位媽媽', 'The bride and both mothers'))],
  },
  {
    category: 'OPDO',
    name: words('羅先生', 'Mr Law'),
    districts: [1801],
    age: 2 * DAY + 2 * HOUR,
    left: 3 * DAY,
    ...free(20),
    appointmentType: 'FLEXIBLE',
    details: [
      text(question.goal, words('出街不再拉繩，見到人不再吠', 'No more pulling on the lead or barking at people')),
    ],
  },
  {
    category: 'LLJA',
    name: words('Ryan', 'Ryan'),
    districts: [606],
    travelTypes: ['REMOTE', 'TOPROVIDER'],
    age: 2 * DAY + 8 * HOUR,
    left: 9 * DAY,
    ...paid(16),
    appointmentType: 'ONGOING',
    details: [text(question.goal, words('年底考日語能力試 N3', 'Pass the JLPT N3 at the end of the year'))],
  },
  {
    category: 'EEMA',
    name: words('許太', 'Mrs Hui'),
    districts: [1302],
    age: 3 * DAY,
    left: 5 * DAY,
    ...paid(21),
    appointmentType: 'PARTICULAR_DATE',
    eventTime: '14:00',
    duration: 1,
    details: [text(question.who, words('五歲生日會，約 15 位小朋友', 'A fifth birthday party with about 15 children'))],
  },
  {
    category: 'HHKI',
    name: words('Daniel', 'Daniel'),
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
        imageValue: [{label: words('廚房', 'Kitchen'), url: '/pictures/photo/packing.svg'}],
      },
    ],
  },
  {
    category: 'OTCH',
    name: words('Sofia', 'Sofia'),
    districts: [104],
    travelTypes: ['REMOTE'],
    perferLanguage: english,
    age: 4 * DAY,
    left: 2 * DAY,
    ...free(12),
    appointmentType: 'ASAP',
    details: [
      text(words('文件長度', 'How long is the text?'), words('約 3,500 字合約', 'A contract of about 3,500 words')),
    ],
  },
  {
    category: 'LSYO',
    name: words('蔡小姐', 'Miss Choi'),
    districts: [202],
    age: 4 * DAY + 4 * HOUR,
    left: 6 * DAY,
    ...paid(15),
    appointmentType: 'ONGOING',
    details: [text(question.who, words('產後媽媽，希望上門教學', 'A new mother who would like lessons at home'))],
  },
  {
    category: 'BGLO',
    name: words('高先生', 'Mr Ko'),
    districts: [703],
    travelTypes: ['REMOTE'],
    age: 5 * DAY,
    left: 11 * DAY,
    ...paid(26),
    appointmentType: 'FLEXIBLE',
    details: [text(words('公司業務', 'What does your company do?'), words('精品咖啡店', 'A speciality coffee shop'))],
  },
  {
    category: 'HRMO',
    name: words('Alex', 'Alex'),
    districts: [1002],
    age: 5 * DAY + 6 * HOUR,
    left: DAY,
    chargeVersion: 1,
    requireCredit: 5,
    chargeMessage: words('發送本次報價將扣除 5 金幣。', 'Sending this quote takes 5 credits.'),
    appointmentType: 'ASAP',
    details: [text(words('甚麼問題？', 'What is wrong?'), words('屏幕碎裂', 'A cracked screen'))],
  },
  {
    category: 'LSTE',
    name: words('麥太', 'Mrs Mak'),
    districts: [1701],
    travelTypes: ['TOPROVIDER'],
    age: 6 * DAY,
    left: 4 * DAY,
    ...paid(17),
    appointmentType: 'ONGOING',
    details: [text(question.who, words('兩兄弟，八歲和十歲', 'Two brothers, eight and ten'))],
  },
  {
    category: 'EPEV',
    name: words('Michelle', 'Michelle'),
    districts: [902],
    age: 6 * DAY + 7 * HOUR,
    left: 7 * DAY,
    ...paid(32),
    appointmentType: 'PARTICULAR_DATE',
    eventTime: '19:00',
    duration: 3,
    details: [text(question.count, words('產品發布會，約 80 人', 'A product launch, about 80 people'))],
  },
]

const reminder = words(
  '向客戶索取電話後，對方會收到通知。客戶同意後你便可以看到電話號碼。',
  'The customer is told that you ask for the phone number. You see it once the customer agrees.',
)

/** Each state in which a pro may find the phone number of a customer already quoted for. */
const quotedDrafts: (Draft & {quote: Partial<SentQuote>})[] = [
  {
    category: 'LAPT',
    name: words('趙太', 'Mrs Chiu'),
    districts: [802],
    age: 2 * DAY,
    left: 3 * DAY,
    ...free(18),
    appointmentType: 'ONGOING',
    phoneTip: reminder,
    quote: {
      viewPhone: false,
      priceType: 'FIXED',
      price: 220,
      priceUnit: 'HOUR',
      comment: words(
        '你好，我有八年小學全科補習經驗，可以先試堂。',
        'Hello, I have taught primary pupils for eight years. A trial lesson is welcome.',
      ),
    },
    details: [text(question.who, words('小三學生，全科', 'A Primary 3 student, all subjects'))],
  },
  {
    category: 'LHUK',
    name: words('郭小姐', 'Miss Kwok'),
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
      comment: words(
        '可以上門教，初學者首堂包借琴。',
        'Lessons at your home; I can lend you a ukulele for the first one.',
      ),
    },
    details: [text(question.who, words('成人初學', 'An adult beginner'))],
  },
  {
    category: 'EPFA',
    name: words('Andrew', 'Andrew'),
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
    unreadChatMessages: 3,
    firstWhatsappMessage: words(
      '你好，我是 Vako 上為你報價的專家。',
      'Hello, I am the pro who sent you a quote on Vako.',
    ),
    quote: {
      viewPhone: true,
      status: 'VIEWED',
      priceType: 'FIXED',
      price: 2800,
      priceUnit: 'TIME',
      comment: words('兩小時戶外拍攝，包 40 張修圖。', 'Two hours outdoors, 40 retouched photos included.'),
    },
    details: [text(question.count, words('一家四口', 'A family of four'))],
  },
  {
    category: 'HMRE',
    name: words('葉先生', 'Mr Yip'),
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
      comment: words(
        '請先提供物品清單，我會即日回覆實價。',
        'Please send me a list of the items and I will reply with a fixed price today.',
      ),
    },
    details: [text(question.size, words('一房單位', 'A one-bedroom flat'))],
  },
]

/** Pictures that suit their customers; the others have none. */
const portraits: Partial<Record<string, string>> = {
  'Mei Ling Chan': 'vivian',
  'Mr Wong': 'wong',
  'Mrs Lee': 'lee',
  'Jason and Emily': 'emily',
  'Miss Ho': 'ho',
  Tommy: 'tommy',
  'Mr Lam': 'lam',
  'Mrs Cheung': 'cheung',
  Priya: 'karen',
  'Mr Ng': 'ng',
  'Miss Fung': 'hui',
  Kelvin: 'kelvin',
  Vivian: 'sofia',
  'Mr Law': 'ko',
  'Mrs Hui': 'mak',
  Daniel: 'yip',
  'Mr Ko': 'tang',
  'Mrs Chiu': 'chiu',
  'Miss Kwok': 'kwok',
  Andrew: 'leung',
  'Mr Yip': 'chow',
}

const DATE_LEAD_DAYS = 9

/** User ids begin with year and month; "99" in the ninth and tenth place marks a guest. */
const consumerIdOf = (number: number) =>
  `202405${String(number).padStart(2, '0')}${number === 10 ? '99' : '01'}${String(4210 + number * 37)}`

function request(
  {category, name, tags: tagNames = [], districts: districtIds, age, left, ...own}: Draft,
  number: number,
): CustomerRequest {
  return {
    id: `R${24050100 + number}`,
    lead: 'WAIT_QUOTED',
    consumerId: consumerIdOf(number),
    consumerName: name,
    logoUrl: portraits[name.en] && `/pictures/portrait/${portraits[name.en]}.svg`,
    phoneNumber: `6${String(1204567 + number * 73121).padStart(7, '0')}`.replace(/(\d{4})(\d{4})/, '$1 $2'),
    categoryId: category,
    categoryLabel: categories[category],
    displayLabel: categories[category],
    tags: tagNames.map(tag => tags[tag]),
    districts: districtIds,
    districtNames: districtIds.map(id => districts[id] ?? words('香港', 'Hong Kong')),
    travelTypes: ['TOCUSTOMER'],
    perferLanguage: cantonese,
    appointmentType: 'FLEXIBLE',
    eventDate:
      own.appointmentType === 'PARTICULAR_DATE' ? localTime((DATE_LEAD_DAYS + number) * DAY).slice(0, 10) : undefined,
    details: [],
    lastModified: localTime(-age),
    finishTime: localTime(left),
    requireCredit: 0,
    chargeVersion: 2,
    phoneVerified: true,
    quoteReceived: number % 5,
    maximumQuote: 5,
    ...own,
  }
}

/** Lists are records by id, so that a test can change one entry by a merge patch. */
export interface LeadsData {
  requests: Record<string, CustomerRequest>
  quotes: Record<string, SentQuote>
  notices: Record<string, {subject: Words; buttonLabel: Words; targetUrl: string}>
}

export function seedLeads(): LeadsData {
  const requests: LeadsData['requests'] = {}
  const quotes: LeadsData['quotes'] = {}
  drafts.forEach((draft, index) => {
    const lead = request(draft, index + 1)
    requests[lead.id] = lead
  })
  quotedDrafts.forEach(({quote, ...draft}, index) => {
    const number = drafts.length + index + 1
    const quoted = request(draft, number)
    const id = `Q${24050100 + number}`
    requests[quoted.id] = {...quoted, lead: 'QUOTED', quoteId: id}
    quotes[id] = {
      id,
      requestId: quoted.id,
      consumerId: quoted.consumerId,
      categoryName: quoted.categoryLabel,
      status: 'READY_VIEW',
      created: localTime(-draft.age + HOUR),
      priceType: 'NMI',
      comment: '',
      events: [],
      viewPhone: false,
      quoteTags: [],
      ...quote,
    }
  })
  return {
    requests,
    quotes,
    notices: {
      N1: {
        subject: words(
          '本週末報價高峰期，越早報價越易被聘用。',
          'Weekends are busy: early quotes are hired more often.',
        ),
        buttonLabel: words('看貼士', 'See tips'),
        targetUrl: '/zh-hk/quote-tips?utm_source=app',
      },
    },
  }
}
