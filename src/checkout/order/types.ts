/** A booking in a store. */
export interface BookDetail {
  storeId?: string
  storeName?: string
  address?: string
  /** "2026-01-31 14:00" */
  bookDate?: string
  /** People, or how long something is stored. */
  headcount?: number
  /** "mini-storage" counts time in place of people. */
  businessType?: string
  /** JSON; its `unit` is "month", "day" or "year". */
  extraData?: string
}

/** An answer to a question of a home-care booking. */
export interface QuestionAnswer {
  /** "NUMBER", "DATETIME" or another. */
  valueType?: string
  value?: string | number
  /** A day with a span of time: "2026-01-31 10:00-12:00" */
  dates?: string
  /** The text of the option that was chosen. */
  label?: string
  /** Typed for an option "other". */
  other?: string
  subLabel?: string
  itemDescriptionLabel?: string
}

export interface BookingQuestion {
  shortLabel?: string
  questionNumber?: string | number
  pageNum?: number
  /** Follows numbers. */
  unit?: string
  address?: {address?: string; addressDetail?: string} | null
  answers?: QuestionAnswer[] | null
}

export interface DealInfoItem {
  name?: string
  /** Lines, some with their numbers. */
  value?: string
}
