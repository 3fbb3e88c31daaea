/**
 * The checkout, which collects the payment of one bill. `PaymentScreen` shows what is being bought (`order/`) and lets
 * the pro change the booking (`booking/`) and choose a coupon (`coupons/`) and a payment method (`methods/`, `cards/`).
 * `bill/` holds the pricing rules and makes the payment; `receipt/` finds out its outcome and reports it to the pro.
 *
 * When the pro presses "pay", `usePay` calls `nextStep`. `findEarlierPayment` first checks whether the same purchase is
 * paid or being paid already. Then a wallet opens, or `charge` sends the charge, whose reply may lead on to the page of
 * the card's bank. `openPayments` saves each payment, also on the device, until its outcome is known, but for a day at
 * most. Its stage is one of:
 * - "sent": the charge has no reply yet.
 * - "confirmed": the payer, a wallet or the back end has confirmed the payment, but its outcome is not known yet.
 * - "offered": a wallet, the bank's page or a transfer waits for the pro, who may still pay in another way instead.
 * - "external": this app charged nothing, but a link has opened the receipt, or the bill is being paid elsewhere.
 *
 * Meanwhile nothing else is charged for the same purchase, except during "offered". "external" blocks it only briefly.
 *
 * If the reply to the charge brings the outcome, `usePay` reports it. If not, `PaymentMonitor` finds it out, whatever
 * screen is open: `followPayment` polls, `billRules` interprets the replies, and `reportOutcome` shows the result.
 */
export {checkoutRoutes} from './routes'
export {PaymentMonitor} from './receipt/PaymentMonitor'
