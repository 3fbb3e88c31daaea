export interface QuoteTag {
  id?: string | number
  name?: string
  [field: string]: unknown
}

/** A job that the pro has quoted for. */
export interface Job {
  quoteId: string | number
  quoteTags?: unknown[]
  [field: string]: unknown
}
