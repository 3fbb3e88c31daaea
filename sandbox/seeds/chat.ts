import {now} from '../clock'
import {localTime, timeText} from '../kit'
import {bilingual} from '../bilingual'
import type {BilingualText} from '../bilingual'
import {PRO_ID} from './accounts'
import {documentFile, videoFile, voiceFile} from './chatFiles'
import {categoryName, seedLeads} from './leads'

const HOUR = 60
const DAY = 24 * HOUR

export interface StoredMessage {
  messageId: number
  senderId: string
  system: boolean
  status: string
  type: string
  message: string | BilingualText
  attachmentUrl?: string
  thumbnailUrl?: string
  duration?: number
  created: string
  timestamp: number
  viewed: boolean
  deleted: boolean
  risk?: boolean
  riskDesc?: string | BilingualText
  richMessage?: object
}

export interface StoredConversation {
  conversationId: string
  /** The pro. */
  ownerId: string
  partnerId: string
  partnerName: BilingualText
  partnerLogoUrl?: string
  categoryLabel: BilingualText
  /** The pro's profile that the customer found. */
  profileId: string
  dealTransId?: string
  countryCode: string
  phone: string
  /** Whether the pro may see the number. */
  phoneShared: boolean
  unreadCount: number
  /** Its unread messages are left out of the count on the tab. */
  isQuiet?: boolean
  /** Oldest first. */
  messages: StoredMessage[]
}

/** When a message was written, in both forms that messages carry. */
export const sentAt = (moment: number) => ({created: timeText(moment), timestamp: Math.floor(moment / 1000)})

/** The pro's profile for a category, by the first letter of its code. */
export const profileFor = (categoryId: string): string => ({E: 'P2', H: 'P3'})[categoryId.charAt(0)] ?? 'P1'

/** "me" is the pro; `age` is in minutes. */
type Line = [who: 'me' | 'them' | 'system', age: number, said: BilingualText | string, more?: Partial<StoredMessage>]

interface Draft {
  /** English name of a customer in the lead seeds, which also provide the other details. */
  customer?: string
  name?: BilingualText
  portrait?: string
  /** Category code. */
  category?: string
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

/** A long conversation about lessons, from seven weeks ago until yesterday. */
function lessons(): Line[] {
  const talk: [BilingualText, BilingualText][] = [
    [
      bilingual('老師，今日堂課小朋友表現如何？', 'How did he do today?'),
      bilingual('比上次專心，分數加減已經掌握。', 'More focused than last time. He can add fractions now.'),
    ],
    [
      bilingual('下星期二可以改到七點嗎？', 'Could next Tuesday be at seven?'),
      bilingual('可以，七點見。', 'Yes, see you at seven.'),
    ],
    [
      bilingual('學校派了新工作紙。', 'The school gave out new worksheets.'),
      bilingual('拍照傳給我，我先備課。', 'Send me a photo and I will prepare.'),
    ],
    [
      bilingual('他說題目太難。', 'He says they are too hard.'),
      bilingual('我會先由基本題開始。', 'I will begin with the basic ones.'),
    ],
    [bilingual('學費轉了，請查收。', 'I have paid the fee.'), bilingual('收到，謝謝！', 'Received, thank you!')],
    [
      bilingual('測驗有 82 分！', 'He got 82 in the test!'),
      bilingual('太好了，繼續努力。', 'Great, let us keep going.'),
    ],
    [
      bilingual('星期六有生日會，要請假。', 'There is a birthday party on Saturday, we have to skip.'),
      bilingual('沒問題，補堂時間再約。', 'No problem, we will find another time.'),
    ],
  ]
  return Array.from({length: 48}, (_, index): Line[] => {
    const [question, reply] = talk[index % talk.length] ?? [
      bilingual('早晨', 'Good morning'),
      bilingual('早晨', 'Good morning'),
    ]
    const age = (48 - index) * DAY + 3 * HOUR
    return [
      ['them', age, question],
      ['me', age - 12, reply],
    ]
  }).flat()
}

/** Created for each world, since some texts contain the current time. */
const drafts = (): Draft[] => [
  {
    customer: 'Mrs Chiu',
    unread: 3,
    lines: [
      [
        'them',
        DAY + 70,
        bilingual('你好，想了解一下小三全科補習。', 'Hello, I would like to know more about tutoring for Primary 3.'),
      ],
      [
        'me',
        DAY + 62,
        bilingual(
          '你好趙太！我逢星期二、四下午有時間。',
          'Hello Mrs Chiu! I am free on Tuesday and Thursday afternoons.',
        ),
      ],
      ['me', DAY + 60, '{"priceType":"FIXED","price":220,"priceUnit":"HOUR"}', {system: true, status: 'QUOTE_UPDATED'}],
      ['them', 35, bilingual('星期四四點半可以嗎？', 'Would Thursday at half past four work?')],
      ['them', 34, bilingual('地址是鑽石山荷里活廣場附近。', 'We live near Plaza Hollywood in Diamond Hill.')],
      ['them', 12, bilingual('還有，需要準備甚麼課本？', 'And which books should we have ready?')],
    ],
  },
  {
    customer: 'Andrew',
    phoneShared: true,
    unread: 2,
    lines: [
      ['them', 6 * HOUR, bilingual('可以在西貢碼頭影嗎？', 'Could we take the photos at Sai Kung pier?')],
      ['me', 5 * HOUR, bilingual('可以，五點後光線最好。', 'Yes, the light is best after five.')],
      ['them', 50, bilingual('', ''), {type: 'IMAGE', attachmentUrl: '/pictures/photo/harbour.svg'}],
      ['them', 48, bilingual('這個位置可以嗎？', 'Is this spot all right?')],
    ],
  },
  {
    customer: 'Mr Yip',
    phoneShared: true,
    lines: [
      ['them', 4 * DAY, bilingual('', ''), {type: 'REQUEST'}],
      ['me', 4 * DAY - 5, bilingual('葉先生你好，請問有升降機嗎？', 'Hello Mr Yip, is there a lift?')],
      ['them', 4 * DAY - 20, bilingual('沒有，要行三層樓梯。', 'No, three flights of stairs.')],
      [
        'them',
        4 * DAY - 22,
        bilingual('', ''),
        {type: 'VIDEO', attachmentUrl: videoFile, thumbnailUrl: '/pictures/photo/living.svg'},
      ],
      ['them', 4 * DAY - 25, bilingual('', ''), {type: 'AUDIO', attachmentUrl: voiceFile, duration: 7000}],
      ['me', 3 * DAY, bilingual('', ''), {type: 'PDF', attachmentUrl: documentFile}],
      [
        'me',
        3 * DAY - 2,
        bilingual('', ''),
        {
          richMessage: {
            entityType: 'SI',
            entityId: 'SI301',
            subject: bilingual('小型搬屋套餐', 'Small moving package'),
            price: 99_000,
            unit: {label: bilingual('小時', 'hour')},
            mediaUrl: '/pictures/photo/boxes.svg',
            description: bilingual(
              '兩位師傅連 5.5 噸貨車，包紙箱 20 個和拆裝床架。超時每半小時 $300。',
              'Two movers and a 5.5-ton truck, with 20 boxes and taking one bed apart. Each further half hour is $300.',
            ),
          },
        },
      ],
      ['me', 2 * DAY + 30, '', phoneStatus('wait', 88012, 2 * DAY + 30)],
      ['them', 2 * DAY + 20, '', phoneStatus('yes', 88012, 2 * DAY + 30)],
      ['them', 2 * DAY, bilingual('打錯了，不好意思', 'Wrong chat, sorry'), {deleted: true}],
      [
        'me',
        DAY + 8 * HOUR,
        bilingual('可以加我 WhatsApp 再談', 'Let us continue on WhatsApp'),
        {
          risk: true,
          riskDesc: bilingual(
            '此訊息含平台以外的聯絡方式，未有傳送',
            'Not sent: it names a way to talk outside the platform',
          ),
        },
      ],
      ['system', DAY + 7 * HOUR, bilingual('客戶已聘用你', 'The customer has hired you'), {status: 'HIRED'}],
      ['me', DAY + 6 * HOUR, bilingual('多謝！星期六早上九點到。', 'Thank you! We will be there on Saturday at nine.')],
    ],
  },
  {
    customer: 'Miss Kwok',
    lines: [
      [
        'me',
        2 * DAY,
        bilingual(
          '郭小姐你好，我可以借一支小結他給你首堂試用。',
          'Hello Miss Kwok, I can lend you a ukulele for the first lesson.',
        ),
      ],
      ['them', 2 * DAY - 90, bilingual('好呀，請問上堂地點在哪裏？', 'Nice! Where would the lessons be?')],
      ['me', 40, '', phoneStatus('wait', 88020, 40)],
    ],
  },
  // A customer without a quote yet.
  {
    customer: 'Mr Wong',
    lines: [
      [
        'them',
        18,
        bilingual(
          '你好，想先了解你的 M2 教學經驗。',
          'Hello, first I would like to hear about your experience with M2.',
        ),
      ],
      [
        'me',
        15,
        bilingual(
          '我教 M2 六年，歷屆學生平均升 1.5 級。',
          'I have taught M2 for six years; my students rise by 1.5 levels on average.',
        ),
      ],
      ['them', 9, bilingual('好，請報價給我。', 'Good, please send me a quote.')],
    ],
  },
  // A guest user.
  {
    customer: 'Priya',
    lines: [['them', 8 * HOUR, bilingual('請問可以預留無果仁的菜單嗎？', 'Can you prepare a menu without nuts?')]],
  },
  {
    name: bilingual('譚太', 'Mrs Tam'),
    portrait: 'hui',
    category: 'LAMA',
    lines: lessons(),
  },
  {
    name: bilingual('屋苑親子攝影日', 'Estate family photo day'),
    category: 'EPFA',
    unread: 128,
    isQuiet: true,
    lines: Array.from({length: 130}, (_, index): Line => [
      index < 2 ? 'me' : 'them',
      7 * DAY - index * 20,
      index % 3
        ? bilingual(`${index} 座也想預約`, `Block ${index} would like a date too`)
        : bilingual('星期幾有空？', 'Which day is free?'),
    ]),
  },
  {
    name: bilingual('施小姐', 'Miss Sze'),
    portrait: 'karen',
    category: 'EPFA',
    dealTransId: 'DT5001',
    phoneShared: true,
    lines: [
      [
        'system',
        9 * HOUR,
        bilingual('客戶已購買「家庭外景拍攝」', 'The customer bought “Family photos outdoors”'),
        {status: 'DEAL_SOLD'},
      ],
      [
        'them',
        9 * HOUR - 5,
        bilingual(
          '買了優惠券，想約下個月第一個星期日。',
          'I bought the voucher and would like the first Sunday of next month.',
        ),
      ],
    ],
  },
  ...(
    [
      [
        '關先生',
        'Mr Kwan',
        'ng',
        'HMRE',
        DAY + HOUR,
        '升降機只借到下午六點，趕得切嗎？',
        'We have the lift until six. Is that enough time?',
      ],
      [
        'Gloria',
        'Gloria',
        'emily',
        'EPPO',
        DAY + 4 * HOUR,
        '相片好靚，多謝你！',
        'The portraits are lovely, thank you!',
      ],
      ['莫太', 'Mrs Mok', 'cheung', 'LHPI', 2 * DAY + HOUR, '八級考試曲目收到了。', 'We received the Grade 8 pieces.'],
      [
        '馬先生',
        'Mr Ma',
        'lam',
        'EPPR',
        3 * DAY,
        '白底那張可以再光一點嗎？',
        'Could the one on white be a little brighter?',
      ],
      ['Hannah', 'Hannah', 'sofia', 'LLCA', 4 * DAY, '我終於分得清聲調了！', 'I can finally hear the tones!'],
      [
        '沈小姐',
        'Miss Shum',
        'fung',
        'EPPW',
        5 * DAY,
        '大棠的紅葉影得好靚！',
        'The red leaves at Tai Tong look wonderful!',
      ],
      [
        '石先生',
        'Mr Shek',
        'yip',
        'HHFU',
        6 * DAY,
        '衣櫃門有點鬆，可以再來看嗎？',
        'One wardrobe door is loose. Could you come back?',
      ],
      ['Marcus', 'Marcus', 'tommy', 'EPPE', 8 * DAY, '牠一見鏡頭就坐定定', 'He sat still as soon as he saw the camera'],
      ['溫太', 'Mrs Wan', 'mak', 'LAPT', 11 * DAY, '暑假想加多一堂。', 'We would like one more lesson in summer.'],
      ['賴小姐', 'Miss Lai', 'ho', 'EPHE', 15 * DAY, '我們選第二張放名片。', 'The second one goes on our cards.'],
      [
        'Oscar',
        'Oscar',
        'kelvin',
        'LHGUA',
        21 * DAY,
        '結他斷了一條弦，上堂可以換嗎？',
        'A string broke. Can we change it in the lesson?',
      ],
      ['裴先生', 'Mr Pui', 'ko', 'HMST', 34 * DAY, '鎖匙已放在管理處。', 'The key is with the caretaker.'],
      ['雷太', 'Mrs Lui', 'lee', 'LAEN', 47 * DAY, '今次默書一百分！', 'Full marks in dictation this time!'],
      ['Bella', 'Bella', 'vivian', 'EPBA', 58 * DAY, '百日相全家都好鍾意', 'The whole family loves the 100-day photos'],
    ] as const
  ).map(([zh, en, portrait, category, age, saidZh, saidEn]): Draft => ({
    name: bilingual(zh, en),
    portrait,
    category,
    lines: [
      ['me', age + 2 * HOUR, bilingual('你好，有甚麼可以幫到你？', 'Hello, how can I help you?')],
      ['them', age, bilingual(saidZh, saidEn)],
    ],
  })),
]

interface ChatData {
  /** By conversation id. */
  conversations: Record<string, StoredConversation>
  /** What the app sent over its chat sockets, except sign-ins. */
  frames: {conversationId: string; action: string; request?: unknown}[]
  /** The next message that the app sends is refused. */
  failsNextMessage: boolean
}

export function seedChat(): ChatData {
  const requests = Object.values(seedLeads().requests)
  const conversations = drafts().map((draft, index): StoredConversation => {
    const request = requests.find(({consumerName}) => consumerName.en === draft.customer)
    const conversationId = `C${7001 + index}`
    const partnerId = request?.consumerId ?? `20240311${String(10 + index)}${6100 + index}`
    const unread = draft.unread ?? 0
    const categoryId = request?.categoryId ?? draft.category ?? ''
    return {
      conversationId,
      ownerId: PRO_ID,
      partnerId,
      partnerName: request?.consumerName ?? draft.name ?? bilingual('客戶', 'Customer'),
      partnerLogoUrl: request ? request.logoUrl : draft.portrait && `/pictures/portrait/${draft.portrait}.svg`,
      categoryLabel: categoryName(categoryId),
      profileId: profileFor(categoryId),
      dealTransId: draft.dealTransId,
      countryCode: '+852',
      phone: request?.phoneNumber.replace(/\s/g, '') ?? `9${String(1230000 + index * 4567)}`,
      phoneShared: draft.phoneShared ?? false,
      unreadCount: unread,
      isQuiet: draft.isQuiet,
      messages: draft.lines.map(([who, age, text, more = {}], line): StoredMessage => ({
        messageId: (index + 1) * 10_000 + line,
        senderId: who === 'me' ? PRO_ID : partnerId,
        system: who === 'system',
        status: '',
        type: 'TEXT',
        message: text,
        ...sentAt(now() - age * 60_000),
        viewed: line < draft.lines.length - unread,
        deleted: false,
        ...more,
        // Shows the customer's request at the start of the conversation.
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
