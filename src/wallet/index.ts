/**
 * The pro's money:
 * - `credits/` sells credits. On iPhones this is an in-app purchase (IAP): the pro pays the App Store, and `iapSaga`
 *   sends its receipt to the back end until the credits are added. Elsewhere `useBill` creates a bill, which the pro
 *   pays in the checkout.
 * - `balance/` shows how many credits are left, and their history.
 * - `purchases/` lists past payments, and `cards/` the saved payment cards.
 * - `payouts/` shows what the pro's deals have earned, and the bank account that it is sent to.
 */
export {accountReducer} from './balance/slice'
export {CreditSaga} from './balance/saga'
export {paymentReducer} from './credits/slice'
export {paymentSaga} from './credits/saga'
export type {PaymentCard, PaymentSettings} from './credits/requests'
export {payoutReducer} from './payouts/slice'
export {payoutSaga} from './payouts/saga'
export {payoutRoutes, walletRoutes} from './routes'
