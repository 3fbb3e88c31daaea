import {comingRoutes, lazyScreen} from '@/core'
import type {RouteRecord} from '@/core'

/** Transfers of what the pro earned. */
export const payoutRoutes: RouteRecord[] = comingRoutes('PayoutDetail', 'PayoutCardDetail', 'NewPayoutCard', 'BankSelection')

/** Credits, cards and the account for payouts. */
export const walletRoutes: RouteRecord[] = [
  {name: 'BuyCredit', component: lazyScreen(() => import('./credits/BuyCreditScreen').then(m => m.BuyCredit))},
  {name: 'WalletManagement', component: lazyScreen(() => import('./balance/WalletScreen').then(m => m.WalletManagement))},
  ...comingRoutes(
    'CreditHistory',
    'PayoutManagement',
    'PurchaseHistory',
    'TransactionDetail',
    'CardManagement',
    'CardDetail',
  ),
]
