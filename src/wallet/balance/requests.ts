/** What the pro can spend on quotes. */
export interface CreditBalance {
  /** Free ones included. */
  remainCredits?: number | string | null
  remainFreeCredits?: number | string | null
  /** How many free credits expire next, and on which day. No screen shows these two. */
  closestExpiringCredits?: number | string | null
  closestExpiryDay?: string | null
  /** Shown as received; empty when nothing expires soon. */
  expiringCreditsMessage?: string | null
}

/** Credits that were added or spent. */
export interface CoinTransaction {
  transId: string | number
  transDate: string
  comment?: string
  credit?: number | string
  /** Cents; shown in place of `credit` if the account holds money. */
  amount?: number
  currencyDisplay?: string
}

/** The account type for credits. */
export const CREDIT_ACCOUNT = 'C'
export const PAGE_SIZE = 10

export interface HistoryPage {
  /** "2026-01"; an empty string means the current one. */
  month: string
  limit: number
  offset: number
  accountType: string
}
