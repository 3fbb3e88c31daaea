import {comingRoutes} from '@/core'
import type {RouteRecord} from '@/core'

/** Transfers of what the pro earned. */
export const payoutRoutes: RouteRecord[] = comingRoutes('PayoutDetail', 'PayoutCardDetail', 'NewPayoutCard', 'BankSelection')

/** Credits, cards and the account for payouts. */
export const walletRoutes: RouteRecord[] = comingRoutes(
  'BuyCredit',
  'WalletManagement',
  'CreditHistory',
  'PayoutManagement',
  'PurchaseHistory',
  'TransactionDetail',
  'CardManagement',
  'CardDetail',
)
