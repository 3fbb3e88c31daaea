/** A booking in a store. */
export interface BookDetail {
  storeId?: string
  storeName?: string
  address?: string
  /** "2026-01-31 14:00" */
  bookDate?: string
  /** People, or how long something is stored. */
  headcount?: number
  /** For "mini-storage", `headcount` is a duration. */
  businessType?: string
  /** JSON; its `unit` is "month", "day" or "year". */
  extraData?: string
}

/** An answer to a question of a home-care booking. */
export interface QuestionAnswer {
  /** "NUMBER", "DATETIME" or another. */
  valueType?: string
  value?: string | number
  /** A day with a time range: "2026-01-31 10:00-12:00" */
  dates?: string
  /** The text of the option that was chosen. */
  label?: string
  /** What the customer typed for the option "other". */
  other?: string
  subLabel?: string
  itemDescriptionLabel?: string
}

export interface BookingQuestion {
  shortLabel?: string
  questionNumber?: string | number
  pageNum?: number
  /** Shown after a number. */
  unit?: string
  address?: {address?: string; addressDetail?: string} | null
  answers?: QuestionAnswer[] | null
}

export interface DealInfoItem {
  name?: string
  /** One or more lines, which may be numbered. */
  value?: string
}
