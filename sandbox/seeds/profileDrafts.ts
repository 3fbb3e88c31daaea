import type {DescriptionBlock} from '../../src/profile/description/format'
import type {DayOpenTimes, ProfileStatus, ProMedia, TravelType} from '../../src/profile/requests'
import {now} from '../clock'
import {bilingual} from '../bilingual'
import type {BilingualText} from '../bilingual'
import {videoFile} from './chatFiles'
import type {Language} from './profiles'

type Media = Partial<ProMedia> & Pick<ProMedia, 'mediaUrl'>

/** A seeded profile, with every text in both languages. */
export interface ProfileDraft {
  id: string
  status: ProfileStatus
  profileVersion?: string
  categories: string[]
  subType?: string
  logoUrl?: string
  openYear?: string
  employeeCounts?: number
  travelTypes?: TravelType[]
  districts?: number[]
  serviceDistricts?: number[]
  openTimes?: DayOpenTimes[]
  medias?: Media[]
  licenses?: [name: BilingualText, picture: string][]
  items?: {
    subject: BilingualText
    description: BilingualText
    price?: number
    unit?: string
    unitLabel?: BilingualText
  }[]
  website?: string
  fbUrl?: string
  instagramUrl?: string
  linkedinUrl?: string
  medals?: {code: string; name: BilingualText}[]
  hiredTimes?: number
  averageReplyHours?: number
  /** The languages it is written in; both when absent. */
  languages?: Language[]
  texts: {
    profileName?: BilingualText
    description?: BilingualText
    descriptionFormat?: 'JSON' | 'TEXT'
    serviceDetail?: BilingualText[]
    address?: BilingualText
    openTime?: BilingualText
    promotionPlan?: {name: BilingualText; detail: BilingualText; price: string}[]
    workExperiences?: BilingualText[]
    eduDegrees?: {sy: string; ey: string; u: BilingualText; s: BilingualText; d: BilingualText}[]
    awards?: BilingualText[]
    qas?: {q: BilingualText; a: BilingualText}[]
  }
}

const years = (ago: number): string => String(new Date(now()).getFullYear() - ago)
const portrait = (name: string): string => `/pictures/portrait/${name}.svg`
const picture = (name: string): string => `/pictures/photo/${name}.svg`
const pictures = (name: string, count: number): Media[] =>
  Array.from({length: count}, (_, index) => ({mediaUrl: picture(`${name}-${index + 1}`)}))

const paragraph = (text: string, formatting: object = {}): DescriptionBlock => ({
  type: 'paragraph',
  children: [{text, ...formatting}],
})
const list = (...lines: string[]): DescriptionBlock => ({
  type: 'list',
  children: lines.map(text => ({type: 'list-item', children: [{text}]})),
})
/** An introduction as it is stored. */
const intro = (chinese: DescriptionBlock[], english: DescriptionBlock[]): BilingualText =>
  bilingual(JSON.stringify(chinese), JSON.stringify(english))
const plainIntro = (chinese: string, english: string): BilingualText =>
  intro([paragraph(chinese)], [paragraph(english)])

export const profileDrafts = (): ProfileDraft[] => [
  {
    id: 'P1',
    status: 'ON',
    categories: ['LAMA'],
    logoUrl: portrait('lok-yi'),
    openYear: years(9),
    employeeCounts: 3,
    travelTypes: ['TOPROVIDER', 'TOCUSTOMER', 'REMOTE'],
    districts: [104],
    serviceDistricts: [51, 601, 603, 604, 606],
    openTimes: [
      {dayOfWeek: 1, openTimes: ['1518', '1821', '2123']},
      {dayOfWeek: 3, openTimes: ['1518', '1821']},
      {dayOfWeek: 5, openTimes: ['1821']},
      {dayOfWeek: 6, openTimes: ['0912', '1215', '1518']},
      {dayOfWeek: 7, openTimes: ['0912']},
    ],
    medias: [
      {mediaUrl: picture('classroom'), subject: '中環課室'},
      {mediaType: 'VIDEO', mediaUrl: videoFile, thumbnailUrl: picture('pass-lesson'), subject: '課堂片段'},
      {
        mediaType: 'YOUTUBE',
        mediaUrl: 'https://www.youtube.com/watch?v=aqz-KE-bpKQ',
        thumbnailUrl: picture('harbour-talk'),
      },
      ...pictures('lesson', 27),
    ],
    licenses: [
      [bilingual('教師註冊證明書', 'Registered teacher'), 'certificate-1'],
      [bilingual('數學碩士', 'Master of Mathematics'), 'certificate-2'],
      [bilingual('性罪行定罪紀錄查核', 'Sexual conviction record check'), 'certificate-3'],
    ],
    items: [
      {
        subject: bilingual('DSE 數學精讀班', 'DSE maths class'),
        description: bilingual(
          '每堂 90 分鐘，四至六人小班。內容包括必修部分重點、歷屆試題拆解及每月模擬測驗。筆記及功課批改已包括在內，缺席可於同星期另一時段補堂。',
          '90 minutes in groups of four to six: the core topics, past papers and a mock test every month. Notes and marking are included, and a missed lesson can be made up in the same week.',
        ),
        price: 150_000,
        unit: 'CLASS',
      },
      {
        subject: bilingual('一對一補習', 'One-to-one lessons'),
        description: bilingual('上門或網上，按程度編排。', 'At your home or online, at your own pace.'),
        price: 45_000,
        unit: 'HOUR',
      },
      {
        subject: bilingual('暑期銜接課程', 'Summer bridging course'),
        description: bilingual('升中一至中四適用。', 'For Secondary 1 to 4.'),
      },
    ],
    website: 'https://www.example.org/lok-yi',
    fbUrl: 'https://www.facebook.com/lokyi.example',
    instagramUrl: 'https://www.instagram.com/lokyi.example',
    medals: [{code: 'TOP', name: bilingual('年度專家', 'Pro of the Year')}],
    hiredTimes: 86,
    averageReplyHours: 1,
    texts: {
      profileName: bilingual('樂怡教室', 'Lok Yi Classes'),
      description: intro(
        [
          paragraph('你好，我是樂怡！', {bold: true, font: 'headline3'}),
          paragraph('教授中學數學九年，曾任職津貼中學。我相信每個學生都可以學好數學，只是需要合適的方法和多一點耐性。'),
          list('小四至中六數學', 'DSE 必修部分及延伸單元二', '每月向家長匯報進度'),
          paragraph('去年九成學生取得 4 級或以上成績。'),
        ],
        [
          paragraph('Hi, I am Lok Yi!', {bold: true, font: 'headline3'}),
          paragraph('I have taught maths for nine years. Everybody can learn it with some patience.'),
          list('Maths from Primary 4 to Secondary 6', 'DSE core and Module 2', 'A report to parents every month'),
          paragraph('Nine in ten students reached level 4 or above.'),
        ],
      ),
      descriptionFormat: 'JSON',
      serviceDetail: [
        bilingual('免費程度評估', 'Free assessment'),
        bilingual('自編筆記及歷屆試題分類', 'Own notes and sorted past papers'),
        bilingual('課後訊息解答功課', 'Homework help by message after class'),
      ],
      address: bilingual('中環德輔道中 88 號 12 樓', '12/F, 88 Des Voeux Road Central, Central'),
      openTime: bilingual(
        '星期一至五 15:00–22:00\n星期六及日 09:00–18:00',
        'Mon to Fri 15:00–22:00\nSat and Sun 09:00–18:00',
      ),
      promotionPlan: [
        {
          name: bilingual('首堂體驗', 'Trial lesson'),
          detail: bilingual('新生首堂半價，附程度評估報告', 'Half price, with an assessment'),
          price: '200',
        },
        {
          name: bilingual('二人同行', 'Bring a friend'),
          detail: bilingual('與同學一起報名，每人每月減', 'Off the month for each of you'),
          price: '300',
        },
      ],
      workExperiences: [bilingual('津貼中學數學科教師（六年）', 'Maths teacher at an aided school (6 years)')],
      eduDegrees: [
        {
          sy: '2009',
          ey: '2013',
          u: bilingual('香港的大學', 'A university in Hong Kong'),
          s: bilingual('數學', 'Mathematics'),
          d: bilingual('學士', 'Bachelor'),
        },
      ],
      awards: [bilingual('優質教學獎', 'Award for good teaching')],
      qas: [
        {
          q: bilingual('可以試堂嗎？', 'Is there a trial lesson?'),
          a: bilingual('可以，首堂半價。', 'Yes, at half price.'),
        },
        {
          q: bilingual('缺席可以補堂嗎？', 'Can a lesson be made up?'),
          a: bilingual('同星期內可安排另一時段。', 'Yes, within the same week.'),
        },
      ],
    },
  },
  {
    id: 'P2',
    status: 'ON',
    categories: ['EWPH'],
    logoUrl: picture('harbour'),
    openYear: years(7),
    travelTypes: ['TOPROVIDER', 'TOCUSTOMER'],
    districts: [703],
    serviceDistricts: [51, 52, 53],
    medias: pictures('wedding', 12),
    licenses: [[bilingual('專業攝影文憑', 'Diploma in photography'), 'certificate-4']],
    items: [
      {
        subject: bilingual('半日婚禮攝影', 'Half a day'),
        description: bilingual('五小時，精修相片 60 張。', 'Five hours and 60 retouched photos.'),
        price: 480_000,
        unit: 'TIME',
      },
      {
        subject: bilingual('婚前外景', 'Before the wedding'),
        description: bilingual('地點可商討。', 'Wherever you like.'),
      },
    ],
    instagramUrl: 'https://www.instagram.com/clearsky.example',
    hiredTimes: 41,
    averageReplyHours: 2,
    texts: {
      profileName: bilingual('晴空攝影', 'Clear Sky Photo'),
      description: plainIntro(
        '我們是兩人攝影團隊，專拍婚禮和家庭聚會。不擺拍，只等待最自然的一刻；所有相片均會逐張調色，兩星期內交相。',
        'We are two photographers of weddings and family days. We never pose people but wait for the moment, and every photo is toned by hand and yours within two weeks.',
      ),
      descriptionFormat: 'JSON',
      serviceDetail: [
        bilingual('原相檔案全部交付', 'All original files'),
        bilingual('航拍另議', 'Drone shots on request'),
      ],
      address: bilingual('觀塘成業街 10 號 5 樓', '5/F, 10 Shing Yip Street, Kwun Tong'),
      openTime: bilingual('需預約', 'By appointment'),
      promotionPlan: [
        {
          name: bilingual('平日優惠', 'Weekdays'),
          detail: bilingual('星期一至四婚禮減', 'Off weddings from Monday to Thursday'),
          price: '800',
        },
      ],
    },
  },
  {
    id: 'P3',
    status: 'ON',
    categories: ['HMRE'],
    logoUrl: picture('boxes'),
    openYear: years(5),
    employeeCounts: 8,
    travelTypes: ['TOPROVIDER', 'TOCUSTOMER'],
    districts: [502],
    serviceDistricts: [52],
    medias: pictures('packing', 6),
    items: [
      {
        subject: bilingual('一房單位', 'One bedroom'),
        description: bilingual('包三位師傅及 5.5 噸貨車。', 'Three movers and a 5.5-tonne truck.'),
        price: 280_000,
        unit: 'TIME',
      },
    ],
    hiredTimes: 12,
    averageReplyHours: 3,
    texts: {
      profileName: bilingual('安心搬屋', 'Easy Moves'),
      description: plainIntro(
        '家庭式經營的搬屋團隊，明碼實價，不設即場加價。我們會預先上門或以相片估價，搬運當日提供紙箱及保護包裝。',
        'A family business with fixed prices and no surprises on the day. We look at your home or its photos first, and bring boxes and wrapping with us.',
      ),
      descriptionFormat: 'JSON',
      serviceDetail: [
        bilingual('免費紙箱 20 個', '20 free boxes'),
        bilingual('傢俬拆裝', 'Furniture taken apart and put up again'),
      ],
    },
  },
  {
    // Complete and switched off: it can be published.
    id: 'P4',
    status: 'OFF',
    categories: ['EOPD'],
    logoUrl: picture('balloons'),
    openYear: years(3),
    travelTypes: ['TOPROVIDER', 'TOCUSTOMER'],
    districts: [501],
    serviceDistricts: [51, 52, 53],
    medias: pictures('party', 5),
    licenses: [[bilingual('氣球布置導師證書', 'Balloon artist'), 'certificate-5']],
    fbUrl: 'https://www.facebook.com/festive.example',
    texts: {
      profileName: bilingual('節日佈置', 'Festive Decor'),
      description: plainIntro(
        '由百日宴到公司周年晚會，我們按場地和預算設計佈置，並負責安裝及清場。所有氣球均用環保物料製造。',
        'From a hundredth day to a company’s anniversary, we design for your place and budget, put everything up and clear it away. Our balloons are made of natural rubber.',
      ),
      descriptionFormat: 'JSON',
      serviceDetail: [bilingual('設計圖一款', 'One design'), bilingual('安裝及清場', 'Set-up and clearing')],
      promotionPlan: [
        {
          name: bilingual('早鳥優惠', 'Early bird'),
          detail: bilingual('一個月前預訂減', 'Off bookings a month ahead'),
          price: '200',
        },
      ],
    },
  },
  {
    // Lacks two pictures: it cannot be published.
    id: 'P5',
    status: 'OFF',
    categories: ['HCAI'],
    logoUrl: portrait('uncle-keung'),
    openYear: years(12),
    travelTypes: ['TOPROVIDER', 'TOCUSTOMER'],
    districts: [1101],
    serviceDistricts: [53],
    medias: pictures('living-aircon', 3),
    website: 'https://www.example.org/cool-air',
    texts: {
      profileName: bilingual('強叔冷氣', 'Uncle Keung'),
      description: plainIntro(
        '三十年冷氣維修經驗，清洗分體機、窗口機及中央冷氣。高壓水洗連消毒，保證還原乾淨，洗後三十日內有問題免費跟進。',
        'Thirty years with air-conditioners of every kind. Washed under pressure and disinfected, and if anything is wrong within thirty days we come back for free.',
      ),
      descriptionFormat: 'JSON',
      serviceDetail: [bilingual('高壓清洗', 'Pressure washing'), bilingual('藥水消毒', 'Disinfection')],
    },
  },
  {
    id: 'P6',
    status: 'READY_ON',
    categories: ['WHPO'],
    subType: 'HOME_CARE',
    logoUrl: portrait('auntie-mei'),
    openYear: years(15),
    travelTypes: ['TOPROVIDER', 'TOCUSTOMER'],
    districts: [402],
    serviceDistricts: [51, 52],
    medias: [
      {mediaUrl: picture('meal-1'), subject: 'postpartum_diet'},
      {mediaUrl: picture('baby-room')},
      {mediaUrl: picture('letter-1'), subject: 'reference_letter'},
      {mediaUrl: picture('meal-2'), subject: 'postpartum_diet'},
      {mediaUrl: picture('baby-1'), subject: 'photos_with_baby'},
    ],
    licenses: [
      [bilingual('陪月員基礎證書', 'Postpartum care certificate'), 'certificate-6'],
      [bilingual('嬰兒急救證書', 'Infant first aid'), 'certificate-7'],
      [bilingual('催乳師證書', 'Lactation care'), 'certificate-8'],
      [bilingual('食物衛生證書', 'Food hygiene'), 'certificate-9'],
      [bilingual('健康檢查證明', 'Health check'), 'certificate-10'],
    ],
    items: [
      {
        subject: bilingual('留宿陪月', 'Live-in care'),
        description: bilingual('每日 24 小時，包陪月餐。', 'Day and night, meals included.'),
        price: 2_000_000,
        unit: 'OTHER',
        unitLabel: bilingual('月', 'month'),
      },
      {
        subject: bilingual('日間陪月', 'Day care'),
        description: bilingual('每日八小時。', 'Eight hours a day.'),
        price: 110_000,
        unit: 'DAY',
      },
    ],
    hiredTimes: 58,
    averageReplyHours: 4,
    texts: {
      profileName: bilingual('美姨陪月', 'Auntie Mei'),
      description: plainIntro(
        '十五年陪月經驗，照顧過超過一百位媽媽和寶寶。擅長煲湯和調理膳食，會教新手爸媽餵奶、洗澡及安撫寶寶。',
        'Fifteen years and more than a hundred mothers and babies. I cook soups that give strength, and teach new parents feeding, bathing and soothing.',
      ),
      descriptionFormat: 'JSON',
      serviceDetail: [bilingual('陪月餐', 'Meals'), bilingual('嬰兒護理', 'Baby care')],
    },
  },
  {
    id: 'P7',
    status: 'READY_ON',
    categories: ['LSYO'],
    languages: ['zh'],
    logoUrl: portrait('ching-yoga'),
    openYear: years(4),
    travelTypes: ['TOPROVIDER', 'REMOTE'],
    districts: [401],
    medias: pictures('yoga', 5),
    texts: {
      profileName: bilingual('晴瑜伽', 'Ching Yoga'),
      description: plainIntro(
        '小班瑜伽課堂，適合初學者和長期坐辦公室的你。課堂以呼吸和伸展為主，循序漸進，毋須任何基礎，只需帶上舒適的衣服和水。',
        'Small yoga classes for beginners.',
      ),
      descriptionFormat: 'JSON',
      serviceDetail: [bilingual('提供瑜伽墊', 'Mats are there')],
      address: bilingual('灣仔軒尼詩道 120 號 8 樓', '8/F, 120 Hennessy Road, Wan Chai'),
    },
  },
  {
    id: 'P8',
    status: 'READY_REVIEW',
    categories: ['LAEN'],
    logoUrl: portrait('lok-yi'),
    openYear: years(2),
    travelTypes: ['TOPROVIDER'],
    districts: [104],
    medias: pictures('english', 5),
    texts: {
      profileName: bilingual('樂怡英文', 'Lok Yi English'),
      description: plainIntro(
        '以閱讀和對話學習英文，而不是死背文法。每堂一個生活主題，學生先聽、再說、最後寫，功課不多但每星期都看得見進步。',
        'English by reading and talking, not by heart. Each lesson has a theme of everyday life: first we listen, then we speak, and at last we write.',
      ),
      descriptionFormat: 'JSON',
      serviceDetail: [bilingual('每月讀一本書', 'A book every month')],
    },
  },
  {
    id: 'P9',
    status: 'READY_REVIEW',
    categories: ['LHPI'],
    logoUrl: portrait('piano-teacher'),
    openYear: years(6),
    travelTypes: ['TOPROVIDER'],
    districts: [603],
    medias: pictures('piano', 8),
    texts: {
      profileName: bilingual('琴聲教室', 'The Piano Room'),
      description: plainIntro(
        '由三歲到八十歲都可以學琴。課堂按你喜歡的歌曲編排，想考試的同學亦可準備一至八級及演奏級。設獨立琴房，可預約練習。',
        'From three to eighty, everybody can play. We learn with the songs that you love, or prepare for the exams. The practice room can be booked.',
      ),
      descriptionFormat: 'JSON',
      serviceDetail: [bilingual('免費借用琴房', 'Free practice room')],
    },
  },
  {
    id: 'P10',
    status: 'REJECT',
    categories: ['OPGR'],
    logoUrl: picture('puppy'),
    openYear: years(1),
    travelTypes: ['TOPROVIDER'],
    districts: [1303],
    medias: pictures('pets', 5),
    texts: {
      profileName: bilingual('毛孩沙龍', 'Fur Salon'),
      description: plainIntro(
        '一對一寵物美容，過程不綁繩、不關籠，主人可以在旁陪伴。使用無香料洗護用品，適合皮膚敏感的貓狗。',
        'Grooming one pet at a time, without leash or cage, and you may stay. Our soaps have no scent and are kind to the skin.',
      ),
      descriptionFormat: 'JSON',
      serviceDetail: [bilingual('洗澡及修毛', 'Bath and trim')],
    },
  },
  {
    id: 'P11',
    status: 'REJECT',
    categories: ['HCCL'],
    texts: {
      profileName: bilingual('潔淨家居', 'Tidy Homes'),
      serviceDetail: [bilingual('定期清潔', 'Regular cleaning')],
    },
  },
  {
    // Nothing but a name.
    id: 'P12',
    status: 'DRAFT',
    categories: ['OPSI'],
    languages: ['zh'],
    texts: {profileName: bilingual('寵物託管', 'Pet Sitting')},
  },
  {
    // An old introduction: plain text, without formatting.
    id: 'P13',
    status: 'DRAFT',
    categories: ['LACH'],
    logoUrl: portrait('lok-yi'),
    openYear: '2015',
    travelTypes: ['TOPROVIDER'],
    districts: [103],
    texts: {
      profileName: bilingual('樂怡中文', 'Lok Yi Chinese'),
      description: bilingual(
        '教授中文閱讀和寫作，由小學到中學。每堂先讀一篇短文，再一起討論，最後動筆寫一段。作文逐句批改，並附上修改建議。\n歡迎查詢。',
        'Chinese reading and writing for all ages. We read a short text, talk about it and then write. Every sentence is marked.\nFeel free to ask.',
      ),
      descriptionFormat: 'TEXT',
      serviceDetail: [bilingual('作文批改', 'Essays marked'), bilingual('閱讀理解', 'Reading')],
      address: bilingual('上環永樂街 30 號', '30 Wing Lok Street, Sheung Wan'),
    },
  },
  {
    // An old kind of profile with several services, which has to be migrated.
    id: 'P14',
    status: 'ON',
    profileVersion: 'v1',
    categories: ['HPPLD', 'HDAC', 'HHFU'],
    logoUrl: portrait('handyman'),
    openYear: years(20),
    travelTypes: ['TOPROVIDER', 'TOCUSTOMER'],
    districts: [801],
    serviceDistricts: [52, 53],
    medias: pictures('repair', 5),
    hiredTimes: 133,
    texts: {
      profileName: bilingual('明哥維修', 'Ming’s Repairs'),
      description: bilingual(
        '家居維修二十年，通渠、冷氣、傢俬組裝一手包辦。報價清楚，不收上門費。',
        'Twenty years of repairs at home: drains, air-conditioners and furniture. Clear quotes, and no charge for looking.',
      ),
      descriptionFormat: 'TEXT',
      serviceDetail: [bilingual('免費上門檢查', 'Free check at your home')],
      promotionPlan: [
        {
          name: bilingual('舊客優惠', 'Welcome back'),
          detail: bilingual('第二次惠顧減', 'Off your second visit'),
          price: '100',
        },
      ],
    },
  },
]
