import {getApi} from '@/core'

type Id = string | number

/** The account that earnings are sent to. The back end may leave fields out. */
export interface PayoutBankAccount {
  bankAccountNumber?: string
  holdName?: string
  bankCode?: string
  bankName?: string
  /** Only in replies. */
  last4?: string
}

export interface NewPayoutAccount extends Omit<PayoutBankAccount, 'last4'> {
  cardType: 'BA'
}

export interface BankListItem {
  /** The bank's code; some have none. */
  value?: string
  /** Its name. */
  label: string
}

/** A transfer to the pro, made or still to be made. Amounts are cents. */
export interface PayoutHistoryItem {
  id: Id
  amount?: number
  /** "PAID" once it was sent. */
  status?: string
  payoutDay?: string
  startDay?: string
}

/** What one redeemed service earns. */
export interface RedeemRecord {
  dealTransUsageId: Id
  consumerName?: string
  dealTitle?: string
  /** Absent or 0 while it is being calculated. */
  payoutAmount?: number
  /** Its first ten characters are the day. */
  serviceDate?: string
}

/** The earnings of a range of days. */
export interface PayoutDashboard {
  details?: RedeemRecord[] | null
  payoutAmount?: number | null
  /** The day of the last transfer. */
  prePayoutDate?: string | null
  history?: PayoutHistoryItem[]
}

/** One transfer with the account that it went to. */
export interface PayoutTransfer {
  id?: Id
  amount?: number
  bankName?: string
  bankAccountNumber?: string
  cardHoldName?: string
  startDate?: string
  endDate?: string
  payoutDate?: string
}

export type DayRange = {
  /** "2026-01-31" */
  startDay: string
  endDay: string
}

/** The `type` of earnings from deals. */
export const DEALS = 'D'
export const DETAILS_PATH = '/api/payout/history/details'
export const HISTORY_PATH = '/api/payout/history'

export const getPayoutDetails = (days: DayRange) =>
  getApi<PayoutDashboard>(DETAILS_PATH, {params: {type: DEALS, ...days}})
export const getPayoutHistory = () => getApi<PayoutHistoryItem[]>(HISTORY_PATH, {params: {offset: 0}})
