/**
 * Pays one bill. `PaymentScreen` shows the `order/`, takes a time for it (`booking/`), `coupons/` and one of the
 * `methods/`; `bill/` holds the rules of the price and takes the money, `receipt/` finds out and tells what came of it.
 *
 * From a press to the money: `usePay` asks `nextStep`, which lets the `till` look whether the same thing is paid already, or
 * being paid, and then leads to a wallet or to a charge; the answer to a charge may lead on to the bank's page. What was sent
 * or opened stands in `openPayments`, also on the device, until its end is known:
 * - "sent", then "agreed": nothing else is charged for the same thing meanwhile
 * - "offered": a wallet or the bank's page was opened, or a transfer agreed on; until it is paid there, anything else may pay
 * - "asked": nothing was sent from here, but a link has opened the receipt, or the bill is being paid from elsewhere
 *
 * What no answer tells by itself, `PaymentMonitor` finds out, wherever the pro is: `followPayment` asks, `billRules` say what
 * an answer means, `tellOutcome` tells it.
 */
export {checkoutRoutes} from './routes'
export {PaymentMonitor} from './receipt/PaymentMonitor'
