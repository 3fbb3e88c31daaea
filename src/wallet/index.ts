export {getCheckLastIAPCount, paymentReducer} from './slice'
export type {PaymentSettings} from './slice'
export {paymentSaga} from './saga'
export {payoutRoutes, walletRoutes} from './routes'
