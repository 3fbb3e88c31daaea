/**
 * A pro's money. `credits/` are bought, by a bill or in the phone's store, with the `cards/` that the pro saved;
 * `balance/` tells what is left of them, `purchases/` what was paid; `payouts/` what customers' deals earned and where it
 * was sent.
 */
export {accountReducer} from './balance/slice'
export {CreditSaga} from './balance/saga'
export {paymentReducer} from './credits/slice'
export {paymentSaga} from './credits/saga'
export type {PaymentCard, PaymentSettings} from './credits/requests'
export {payoutReducer} from './payouts/slice'
export {payoutSaga} from './payouts/saga'
export {payoutRoutes, walletRoutes} from './routes'
