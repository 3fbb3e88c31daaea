import type {Price} from '../prices'
import {bilingual} from '../bilingual'
import type {BilingualText} from '../bilingual'
import {documentFile} from './chatFiles'

/** A quote template. Texts typed by the pro are plain strings, those of the seeds are in both languages. */
export interface SavedTemplate extends Omit<Price, 'priceInfo'> {
  id: string
  name: string | BilingualText
  categories?: string[]
  priceInfo?: string | BilingualText
  comment: string | BilingualText
  attachments: string[]
}

const templates: SavedTemplate[] = [
  {
    id: 'T1',
    name: bilingual('兩房單位搬屋套餐', 'Two-bedroom move'),
    categories: ['HMRE'],
    priceType: 'FIXED',
    price: 3800,
    priceUnit: 'TIME',
    comment: bilingual(
      '你好！套餐包括5.5噸貨車一部、三位師傅、傢俬拆裝及20個紙箱。樓梯及超重物品另議，搬運前一日會再致電確認。請問你的單位有沒有電梯？',
      'Hello! The package covers one 5.5-tonne truck, three movers, taking furniture apart and 20 boxes. Stairs and very heavy items are extra, and I will call the day before. Does your building have a lift?',
    ),
    attachments: ['/pictures/photo/boxes.svg', '/pictures/photo/packing.svg', documentFile],
  },
  {
    id: 'T2',
    name: bilingual('DSE 數學一對一補習', 'One-to-one DSE maths'),
    categories: ['LAMA', 'LAMOL'],
    priceType: 'RANGE',
    minPrice: 350,
    maxPrice: 480,
    priceUnit: 'HOUR',
    comment: bilingual(
      '我是香港大學數學系畢業生，教授 DSE 數學八年，每堂附自製筆記及操卷分析。首堂可先試教，合適才繼續。請問學生現時就讀中幾？',
      'I hold a maths degree from HKU and have taught DSE maths for eight years, with my own notes and past-paper reviews. The first lesson is a trial. Which form is the student in?',
    ),
    attachments: [],
  },
  {
    id: 'T3',
    name: bilingual('婚禮攝影全日', 'Full-day wedding photos'),
    categories: ['EWPH'],
    priceType: 'NMI',
    comment: bilingual(
      '多謝查詢！價錢視乎拍攝時數、地點及是否需要相冊而定。我會先了解你的流程，再提供詳細報價。請問婚禮在甚麼日子舉行？',
      'Thanks for asking! The price depends on the hours, the places and whether you would like an album. Tell me about your day and I will send a full quote. When is the wedding?',
    ),
    attachments: ['/pictures/photo/wedding.svg'],
  },
  {
    id: 'T4',
    name: bilingual('冷氣清洗（舊價）', 'Air-con cleaning (old price)'),
    priceType: 'HOURLY',
    price: 450,
    priceUnit: 'OTHER',
    priceInfo: bilingual('每部', 'unit'),
    comment: bilingual(
      '分體式或窗口式冷氣均可清洗，包括拆機、高壓清洗及消毒，每部約一小時。',
      'Split or window units, taken apart, washed under pressure and disinfected. About an hour for each.',
    ),
    attachments: [],
  },
]

export const seedQuotes = () => ({
  templates: Object.fromEntries(templates.map(template => [template.id, template])) as Record<string, SavedTemplate>,
  /** Codes of occupations and categories that the pro's profiles serve. */
  profileCategories: ['HMRE', 'O_ACA', 'EWPH'],
})
