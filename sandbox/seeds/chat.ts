import {localTime} from '../kit'
import {words} from '../words'
import type {Words} from '../words'
import {documentFile, videoFile, voiceFile} from './chatFiles'
import {seedLeads} from './leads'

/** The account whose conversations the seeds hold. */
export const CHAT_OWNER = '202405120317'

const HOUR = 60
const DAY = 24 * HOUR

export interface StoredMessage {
  messageId: number
  senderId: string
  system: boolean
  status: string
  type: string
  message: string | Words
  attachmentUrl?: string
  thumbnailUrl?: string
  duration?: number
  created: string
  timestamp: number
  viewed: boolean
  deleted: boolean
  risk?: boolean
  riskDesc?: string | Words
  richMessage?: object
}

export interface StoredConversation {
  conversationId: string
  /** The pro. */
  ownerId: string
  partnerId: string
  partnerName: Words
  partnerLogoUrl?: string
  categoryLabel: Words
  /** The pro's profile that the customer found. */
  profileId: string
  dealTransId?: string
  countryCode: string
  phone: string
  /** Whether the pro may see the number. */
  phoneShared: boolean
  unreadCount: number
  /** Its unread messages do not count on the tab. */
  isQuiet?: boolean
  /** Oldest first. */
  messages: StoredMessage[]
}

/** "me" is the pro; the number tells how many minutes ago. */
type Line = [who: 'me' | 'them' | 'system', age: number, said: Words | string, more?: Partial<StoredMessage>]

interface Draft {
  /** English name of a customer whose request the lead seeds hold; the rest is known from there. */
  customer?: string
  name?: Words
  portrait?: string
  category?: Words
  profileId?: string
  dealTransId?: string
  phoneShared?: boolean
  unread?: number
  isQuiet?: boolean
  lines: Line[]
}

const phoneStatus = (status: 'wait' | 'yes' | 'no', txId: number, age: number): Partial<StoredMessage> => ({
  system: true,
  status: 'SHARE_PHONE',
  message: JSON.stringify({status, systemMessageType: 'viewPhoneStatus', txCreatedTime: localTime(-age), txId}),
})

/** A long talk about lessons, from seven weeks ago until yesterday. */
function lessons(): Line[] {
  const talk: [Words, Words][] = [
    [words('老師，今日堂課小朋友表現如何？', 'How did he do today?'), words('比上次專心，分數加減已經掌握。', 'More focused than last time. He can add fractions now.')],
    [words('下星期二可以改到七點嗎？', 'Could next Tuesday be at seven?'), words('可以，七點見。', 'Yes, see you at seven.')],
    [words('學校派了新工作紙。', 'The school gave out new worksheets.'), words('拍照傳給我，我先備課。', 'Send me a photo and I will prepare.')],
    [words('他說題目太難。', 'He says they are too hard.'), words('我會先由基本題開始。', 'I will begin with the basic ones.')],
    [words('學費轉了，請查收。', 'I have paid the fee.'), words('收到，謝謝！', 'Received, thank you!')],
    [words('測驗有 82 分！', 'He got 82 in the test!'), words('太好了，繼續努力。', 'Great, let us keep going.')],
    [words('星期六有生日會，要請假。', 'There is a birthday party on Saturday, we have to skip.'), words('沒問題，補堂時間再約。', 'No problem, we will find another time.')],
  ]
  return Array.from({length: 48}, (_, at): Line[] => {
    const [asked, answered] = talk[at % talk.length] ?? [words('早晨', 'Good morning'), words('早晨', 'Good morning')]
    const age = (48 - at) * DAY + 3 * HOUR
    return [['them', age, asked], ['me', age - 12, answered]]
  }).flat()
}

const drafts: Draft[] = [
  {
    customer: 'Mrs Chiu',
    unread: 3,
    lines: [
      ['them', DAY + 70, words('你好，想了解一下小三全科補習。', 'Hello, I would like to know more about tutoring for Primary 3.')],
      ['me', DAY + 62, words('你好趙太！我逢星期二、四下午有時間。', 'Hello Mrs Chiu! I am free on Tuesday and Thursday afternoons.')],
      ['system', DAY + 60, words('專家已更新報價', 'The pro has updated the quote')],
      ['them', 35, words('星期四四點半可以嗎？', 'Would Thursday at half past four work?')],
      ['them', 34, words('地址是鑽石山荷里活廣場附近。', 'We live near Plaza Hollywood in Diamond Hill.')],
      ['them', 12, words('還有，需要準備甚麼課本？', 'And which books should we have ready?')],
    ],
  },
  {
    customer: 'Andrew',
    unread: 2,
    lines: [
      ['them', 6 * HOUR, words('可以在西貢碼頭影嗎？', 'Could we take the photos at Sai Kung pier?')],
      ['me', 5 * HOUR, words('可以，五點後光線最好。', 'Yes, the light is best after five.')],
      ['them', 50, words('', ''), {type: 'IMAGE', attachmentUrl: '/pictures/photo/harbour.svg'}],
      ['them', 48, words('這個位置可以嗎？', 'Is this spot all right?')],
    ],
  },
  {
    customer: 'Mr Yip',
    phoneShared: true,
    lines: [
      ['them', 4 * DAY, words('', ''), {type: 'REQUEST'}],
      ['me', 4 * DAY - 5, words('葉先生你好，請問有升降機嗎？', 'Hello Mr Yip, is there a lift?')],
      ['them', 4 * DAY - 20, words('沒有，要行三層樓梯。', 'No, three flights of stairs.')],
      ['them', 4 * DAY - 22, words('', ''), {type: 'VIDEO', attachmentUrl: videoFile, thumbnailUrl: '/pictures/photo/living.svg'}],
      ['them', 4 * DAY - 25, words('', ''), {type: 'AUDIO', attachmentUrl: voiceFile, duration: 7000}],
      ['me', 3 * DAY, words('', ''), {type: 'PDF', attachmentUrl: documentFile}],
      [
        'me',
        3 * DAY - 2,
        words('', ''),
        {
          richMessage: {
            entityType: 'SI',
            entityId: 'SI301',
            subject: words('小型搬屋套餐', 'Small moving package'),
            price: 99_000,
            unit: {label: words('小時', 'hour')},
            mediaUrl: '/pictures/photo/boxes.svg',
            description: words(
              '兩位師傅連 5.5 噸貨車，包紙箱 20 個和拆裝床架。超時每半小時 $300。',
              'Two movers and a 5.5-ton truck, with 20 boxes and taking one bed apart. Each further half hour is $300.',
            ),
          },
        },
      ],
      ['me', 2 * DAY + 30, '', phoneStatus('wait', 88012, 2 * DAY + 30)],
      ['them', 2 * DAY + 20, '', phoneStatus('yes', 88012, 2 * DAY + 30)],
      ['them', 2 * DAY, words('打錯了，不好意思', 'Wrong chat, sorry'), {deleted: true}],
      [
        'me',
        DAY + 8 * HOUR,
        words('可以加我 WhatsApp 再談', 'Let us continue on WhatsApp'),
        {risk: true, riskDesc: words('此訊息含平台以外的聯絡方式，未有傳送', 'Not sent: it names a way to talk outside the platform')},
      ],
      ['system', DAY + 7 * HOUR, words('客戶已聘用你', 'The customer has hired you')],
      ['me', DAY + 6 * HOUR, words('多謝！星期六早上九點到。', 'Thank you! We will be there on Saturday at nine.')],
    ],
  },
  {customer: 'Miss Kwok', lines: [
    ['me', 2 * DAY, words('郭小姐你好，我可以借一支小結他給你首堂試用。', 'Hello Miss Kwok, I can lend you a ukulele for the first lesson.')],
    ['them', 2 * DAY - 90, words('好呀，請問上堂地點在哪裏？', 'Nice! Where would the lessons be?')],
  ]},
  // Asked before any quote was written.
  {customer: 'Mr Wong', lines: [
    ['them', 18, words('你好，想先了解你的 M2 教學經驗。', 'Hello, first I would like to hear about your experience with M2.')],
    ['me', 15, words('我教 M2 六年，歷屆學生平均升 1.5 級。', 'I have taught M2 for six years; my students rise by 1.5 levels on average.')],
    ['them', 9, words('好，請報價給我。', 'Good, please send me a quote.')],
  ]},
  // A guest.
  {customer: 'Priya', lines: [
    ['them', 8 * HOUR, words('請問可以預留無果仁的菜單嗎？', 'Can you prepare a menu without nuts?')],
  ]},
  {
    name: words('譚太', 'Mrs Tam'), portrait: 'hui', category: words('數學補習', 'Math Tutoring'),
    lines: lessons(),
  },
  {
    name: words('屋苑團購群', 'Estate group'), category: words('家居清潔', 'Home Cleaning'), unread: 128, isQuiet: true,
    lines: Array.from({length: 130}, (_, at): Line => [
      at < 2 ? 'me' : 'them',
      7 * DAY - at * 20,
      at % 3 ? words(`${at} 座也想預約`, `Block ${at} would like a date too`) : words('星期幾有空？', 'Which day is free?'),
    ]),
  },
  {
    name: words('施小姐', 'Miss Sze'), portrait: 'karen', category: words('家庭攝影', 'Family Photography'),
    profileId: 'P2', dealTransId: 'DT5001', phoneShared: true,
    lines: [
      ['system', 9 * HOUR, words('客戶已購買「家庭外景拍攝」', 'The customer bought “Family photos outdoors”')],
      ['them', 9 * HOUR - 5, words('買了優惠券，想約下個月第一個星期日。', 'I bought the voucher and would like the first Sunday of next month.')],
    ],
  },
  ...([
    ['關先生', 'Mr Kwan', 'ng', '油漆服務', 'Painting', DAY + HOUR, '主人房想用米白色。', 'We would like cream for the main bedroom.'],
    ['Gloria', 'Gloria', 'emily', '瑜伽班', 'Yoga Lesson', DAY + 4 * HOUR, '多謝老師，今日好舒服！', 'Thank you, that felt so good today!'],
    ['莫太', 'Mrs Mok', 'cheung', '鋼琴班', 'Piano Lesson', 2 * DAY + HOUR, '八級考試曲目收到了。', 'We received the Grade 8 pieces.'],
    ['馬先生', 'Mr Ma', 'lam', '網頁設計', 'Web Design', 3 * DAY, '首頁很好，手機版字可以大一點嗎？', 'The home page is great. Could the text be larger on phones?'],
    ['Hannah', 'Hannah', 'sofia', '中文翻譯', 'Chinese Translation', 4 * DAY, '合約第三頁想再改。', 'I would like to change page three of the contract.'],
    ['沈小姐', 'Miss Shum', 'fung', '新娘化妝', 'Bridal Makeup', 5 * DAY, '試妝相好靚！', 'The trial photos are beautiful!'],
    ['石先生', 'Mr Shek', 'yip', '冷氣維修', 'Air-Con Repair', 6 * DAY, '又滴水了，可以再來看嗎？', 'It drips again. Could you come back?'],
    ['Marcus', 'Marcus', 'tommy', '狗隻訓練', 'Dog Training', 8 * DAY, '牠懂得坐下了', 'He can sit now'],
    ['溫太', 'Mrs Wan', 'mak', '小學補習', 'Primary School Tutoring', 11 * DAY, '暑假想加多一堂。', 'We would like one more lesson in summer.'],
    ['賴小姐', 'Miss Lai', 'ho', '商標設計', 'Logo Design', 15 * DAY, '我們選第二款。', 'We choose the second one.'],
    ['Oscar', 'Oscar', 'kelvin', '網球班', 'Tennis Lesson', 21 * DAY, '下雨會照常嗎？', 'Is it on if it rains?'],
    ['裴先生', 'Mr Pui', 'ko', '簿記服務', 'Bookkeeping', 34 * DAY, '單據已寄出。', 'The receipts are in the post.'],
    ['雷太', 'Mrs Lui', 'lee', '通渠服務', 'Drain Unblocking', 47 * DAY, '通了，多謝師傅！', 'It runs again, thank you!'],
    ['Bella', 'Bella', 'vivian', '寵物美容', 'Pet Grooming', 58 * DAY, '剪得很可愛', 'Such a cute cut'],
  ] as const).map(([zh, en, portrait, categoryZh, categoryEn, age, saidZh, saidEn]): Draft => ({
    name: words(zh, en),
    portrait,
    category: words(categoryZh, categoryEn),
    profileId: categoryEn.includes('Lesson') || categoryEn.includes('Tutoring') ? 'P1' : 'P2',
    lines: [
      ['me', age + 2 * HOUR, words('你好，有甚麼可以幫到你？', 'Hello, how can I help you?')],
      ['them', age, words(saidZh, saidEn)],
    ],
  })),
]

export interface ChatData {
  /** By conversation id. */
  conversations: Record<string, StoredConversation>
  /** What the app sent over its sockets, without sign-ins. */
  frames: {conversationId: string; action: string; request?: unknown}[]
  /** The next message that the app sends is refused. */
  failsNextMessage: boolean
}

export function seedChat(): ChatData {
  const requests = Object.values(seedLeads().requests)
  const conversations = drafts.map((draft, at): StoredConversation => {
    const request = requests.find(({consumerName}) => consumerName.en === draft.customer)
    const conversationId = `C${7001 + at}`
    const partnerId = request?.consumerId ?? `20240311${String(10 + at)}${6100 + at}`
    const unread = draft.unread ?? 0
    return {
      conversationId,
      ownerId: CHAT_OWNER,
      partnerId,
      partnerName: request?.consumerName ?? draft.name ?? words('客戶', 'Customer'),
      partnerLogoUrl: request ? request.logoUrl : draft.portrait && `/pictures/portrait/${draft.portrait}.svg`,
      categoryLabel: request?.categoryLabel ?? draft.category ?? words('服務', 'Service'),
      profileId: draft.profileId ?? 'P1',
      dealTransId: draft.dealTransId,
      countryCode: '+852',
      phone: request?.phoneNumber.replace(/\s/g, '') ?? `9${String(1230000 + at * 4567)}`,
      phoneShared: draft.phoneShared ?? false,
      unreadCount: unread,
      isQuiet: draft.isQuiet,
      messages: draft.lines.map(([who, age, said, more = {}], line): StoredMessage => ({
        messageId: (at + 1) * 10_000 + line,
        senderId: who === 'me' ? CHAT_OWNER : partnerId,
        system: who === 'system',
        status: '',
        type: 'TEXT',
        message: said,
        created: localTime(-age),
        timestamp: Math.floor(Date.now() / 1000) - age * 60,
        viewed: line < draft.lines.length - unread,
        deleted: false,
        ...more,
        // The customer's request as it stood when the talk began.
        ...(more.type === 'REQUEST' && {
          type: 'TEXT',
          richMessage: {
            entityType: 'REQ',
            entityId: request?.id,
            subject: request?.categoryLabel,
            description: request?.description ?? request?.details[0]?.value?.[0],
          },
        }),
      })),
    }
  })
  return {
    conversations: Object.fromEntries(conversations.map(conversation => [conversation.conversationId, conversation])),
    frames: [],
    failsNextMessage: false,
  }
}
