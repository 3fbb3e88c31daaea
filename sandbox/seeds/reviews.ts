import {localTime} from '../kit'
import {bilingual} from '../bilingual'
import type {BilingualText} from '../bilingual'

const DAY = 24 * 60

export interface StoredReview {
  id: string
  reviewerName: BilingualText
  reviewerLogo: string
  created: string
  rate: number
  /** Up to three sub-ratings. */
  subRates: {name: BilingualText; rate: number}[]
  dealTitle?: BilingualText
  categoryLabel: BilingualText
  review: BilingualText
  reviewImages?: string[]
}

interface Kind {
  category: BilingualText
  deals: BilingualText[]
  texts: BilingualText[]
}

const people: [BilingualText, string][] = [
  [bilingual('陳太', 'Mrs Chan'), 'mrs-chan'],
  [bilingual('Kelly', 'Kelly'), 'kelly'],
  [bilingual('黃先生', 'Mr Wong'), ''],
  [bilingual('何小姐', 'Miss Ho'), 'miss-ho'],
  [bilingual('Jason', 'Jason'), 'jason'],
  [bilingual('李媽媽', 'Mrs Lee'), 'mrs-lee'],
  [bilingual('Ada', 'Ada'), ''],
]

const lessons: Kind = {
  category: bilingual('數學補習', 'Maths tutoring'),
  deals: [bilingual('DSE 數學試堂', 'DSE maths trial lesson'), bilingual('數學四堂套票', 'Four maths lessons')],
  texts: [
    bilingual(
      '老師很有耐性，會先找出孩子不明白的地方，再由淺入深解釋。上了三個月，測驗由四十多分升到七十分，最重要是他不再害怕數學，現在會主動做練習。之後會繼續上課，多謝老師！',
      'Very patient. She first finds out what my son does not understand, then explains it step by step. After three months his marks went from the forties to seventy. Best of all, he no longer fears maths and practises on his own. We will go on with the lessons, thank you!',
    ),
    bilingual('準時、筆記整齊，女兒很喜歡。', 'On time, with tidy notes. My daughter loves it.'),
    bilingual('考試前加開了一堂溫習，很貼心。', 'She added a revision lesson before the exam. So thoughtful.'),
    bilingual('講解清晰，例題很貼近公開試。', 'Clear, with examples close to the public exam.'),
    bilingual('小班教學，每個學生都照顧到。', 'Small classes where nobody is left behind.'),
  ],
}
const photos: Kind = {
  category: bilingual('婚禮攝影', 'Wedding photography'),
  deals: [bilingual('半日婚禮攝影', 'Half a day of wedding photos')],
  texts: [
    bilingual(
      '當日很多突發事，攝影師一直保持笑容，拍下了很多自然的表情。',
      'So much went wrong that day, yet he kept smiling and caught every natural moment.',
    ),
    bilingual('相片色調很美，兩星期就收到全部相片。', 'Beautiful tones, and all photos came within two weeks.'),
    bilingual('事前溝通清楚，長輩也讚不絕口。', 'Clear talks beforehand. Even the elders were full of praise.'),
  ],
}
const moves: Kind = {
  category: bilingual('搬屋服務', 'Moving'),
  deals: [],
  texts: [
    bilingual(
      '師傅手腳快，傢俬包得很好，沒有刮花。',
      'Quick hands, and the furniture was wrapped so well that nothing got scratched.',
    ),
    bilingual('遲了十五分鐘，但有預先通知。', 'Fifteen minutes late, but they told us in advance.'),
  ],
}
const babies: Kind = {
  category: bilingual('陪月服務', 'Postpartum care'),
  deals: [bilingual('陪月 26 日', 'Postpartum care for 26 days')],
  texts: [
    bilingual(
      '煲的湯很好喝，BB 的作息也調整得很好，第一次做媽媽的我安心很多。',
      'Wonderful soups, and the baby soon had a rhythm. As a first-time mother I felt so much calmer.',
    ),
    bilingual('細心、愛乾淨，會主動教我們洗澡和換片。', 'Careful and clean, and she taught us bathing and changing.'),
  ],
}

/** One review for each digit of `rates`. */
const reviewsOf = (profileId: string, {category, deals, texts}: Kind, rates: string): StoredReview[] =>
  [...rates].map((digit, index): StoredReview => {
    const rate = Number(digit)
    const [reviewerName, portrait] = people[index % people.length] ?? [bilingual('客戶', 'Customer'), '']
    const deal = deals[index % 3]
    const part = (name: BilingualText, less: number) => ({name, rate: Math.max(1, rate - less)})
    return {
      id: `${profileId}-R${index + 1}`,
      reviewerName,
      reviewerLogo: portrait && `/pictures/portrait/${portrait}.svg`,
      created: localTime(-(index * 11 + 2) * DAY - index * 47).slice(0, 16),
      rate,
      subRates:
        index % 4 === 3
          ? []
          : [
              part(bilingual('專業程度', 'Skill'), 0),
              part(bilingual('溝通', 'Communication'), index % 2),
              part(bilingual('準時', 'On time'), 0),
            ],
      ...(deal && {dealTitle: deal}),
      categoryLabel: category,
      review: texts[index % texts.length] ?? category,
      ...(index % 5 === 0 && {
        reviewImages: [1, 2, 3, 4].slice(0, 4 - (index % 3)).map(n => `/pictures/photo/review-${index}-${n}.svg`),
      }),
    }
  })

export const seedReviews = (): Record<string, StoredReview[]> => ({
  P1: reviewsOf('P1', lessons, '5454545454545454545454545'),
  P2: reviewsOf('P2', photos, '545454545454'),
  P3: reviewsOf('P3', moves, '543'),
  P6: reviewsOf('P6', babies, '55545554'),
})
