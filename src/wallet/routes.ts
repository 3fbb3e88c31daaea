import {lazyScreen} from '@/core'
import type {RouteRecord} from '@/core'

/** Transfers of the pro's earnings, and the bank account that they go to. */
export const payoutRoutes: RouteRecord[] = [
  {
    name: 'PayoutDetail',
    component: lazyScreen(() => import('./payouts/PayoutDetailScreen').then(m => m.PayoutDetailScreen)),
    record: ['payoutId'],
  },
  {
    name: 'PayoutCardDetail',
    component: lazyScreen(() => import('./payouts/account/PayoutCardDetailScreen').then(m => m.PayoutCardDetailScreen)),
  },
  {
    name: 'NewPayoutCard',
    component: lazyScreen(() => import('./payouts/account/NewPayoutCardScreen').then(m => m.NewPayoutCardScreen)),
  },
  {
    name: 'BankSelection',
    component: lazyScreen(() => import('./payouts/account/BankSelectionScreen').then(m => m.BankSelectionScreen)),
  },
]

/** No title until the screen sets its own. Without this, the header would show the name of the route. */
const emptyTitle = {headerShown: true, title: ''}

/** Credits, earnings, past purchases and saved cards. */
export const walletRoutes: RouteRecord[] = [
  {name: 'BuyCredit', component: lazyScreen(() => import('./credits/BuyCreditScreen').then(m => m.BuyCredit))},
  {
    name: 'WalletManagement',
    component: lazyScreen(() => import('./balance/WalletScreen').then(m => m.WalletManagement)),
  },
  {
    name: 'CreditHistory',
    component: lazyScreen(() => import('./balance/history/AccountHistoryScreen').then(m => m.AccountHistory)),
  },
  {
    name: 'PayoutManagement',
    component: lazyScreen(() =>
      import('./payouts/management/PayoutManagementScreen').then(m => m.PayoutManagementScreen),
    ),
  },
  // Nothing in the app opens the following ones yet.
  {
    name: 'PurchaseHistory',
    component: lazyScreen(() => import('./purchases/PurchaseHistoryScreen').then(m => m.PurchaseHistory)),
    options: emptyTitle,
  },
  {
    name: 'TransactionDetail',
    component: lazyScreen(() => import('./purchases/TransactionDetailScreen').then(m => m.TransactionDetail)),
    options: emptyTitle,
  },
  {
    name: 'CardManagement',
    component: lazyScreen(() => import('./cards/CardManagementScreen').then(m => m.CardManagementScreen)),
  },
  {
    name: 'CardDetail',
    component: lazyScreen(() => import('./cards/CardDetailScreen').then(m => m.CardDetail)),
    options: emptyTitle,
  },
]
