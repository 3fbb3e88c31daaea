/**
 * Pays one bill. `PaymentScreen` shows the `order/`, takes a time for it (`booking/`), `coupons/` and one of the
 * `methods/`; `bill/` holds the rules of the price and takes the money, `receipt/` finds out and tells what came of it.
 */
export {checkoutRoutes} from './routes'
export {PaymentMonitor} from './receipt/PaymentMonitor'
