/**
 * Pays one bill. `PaymentScreen` shows the `order/`, takes a time for it (`booking/`), `coupons/` and one of the
 * `methods/`; `bill/` holds the rules of the price and takes the money, `receipt/` finds out and tells what came of it.
 *
 * From a press to the money: `usePay` (the screen) → `nextStep` (a wallet, the bank's page or a charge) → `till`, which first
 * asks whether the same thing is being paid already. What was sent or opened stands in `openPayments`, also on the device,
 * until its end is known:
 * - "sent", then "agreed": nothing else is charged for the same thing meanwhile
 * - "offered": a wallet or the bank's page was opened; it may still be paid there, or in another way
 * - "asked": a link has opened the receipt, and nothing was sent from here
 *
 * `PaymentMonitor` looks after each of them, wherever the pro is: `followPayment` asks, `billRules` say what an answer means,
 * `tellOutcome` tells it.
 */
export {checkoutRoutes} from './routes'
export {PaymentMonitor} from './receipt/PaymentMonitor'
