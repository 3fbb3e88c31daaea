/** What the pro can spend on quotes. */
export interface CreditBalance {
  /** Free ones included. */
  remainCredits?: number | string | null
  remainFreeCredits?: number | string | null
  /** Of the free credits that expire next. */
  closestExpiringCredits?: number | string | null
  closestExpiryDay?: string | null
  /** Shown as it comes; empty when nothing expires soon. */
  expiringCreditsMessage?: string | null
}

/** Credits that came or went. */
export interface CoinTransaction {
  transId: string | number
  transDate: string
  comment?: string
  credit?: number | string
  /** Cents; shown for accounts of money in place of `credit`. */
  amount?: number
  currencyDisplay?: string
}

/** The account of credits. */
export const CREDIT_ACCOUNT = 'C'
export const PAGE_SIZE = 10

export interface HistoryPage {
  /** "2026-01"; the empty text stands for the present one. */
  month: string
  limit: number
  offset: number
  accountType: string
}
