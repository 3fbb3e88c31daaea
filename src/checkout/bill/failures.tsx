import {FormattedMessage} from 'react-intl'
import type {ServerError} from './useBillState'
import {networkError, OwnText} from '../ownTexts'

const nothingTaken = (
  <FormattedMessage
    id="paymentScreenV2.paymentFailMessage"
    defaultMessage="是次交易並沒有收取任何款項，請重新檢查網絡狀態，並確認你的PayMe、信用卡及銀行戶口沒有任何異常再重試。"
  />
)

export const refused = {
  errorHead: <FormattedMessage id="paymentScreenV2.paymentFailHeader" defaultMessage="付款失敗" />,
  errorMessage: nothingTaken,
} satisfies ServerError
/** The charge was not sent, or never arrived. */
export const notCharged = {errorHead: networkError, errorMessage: nothingTaken} satisfies ServerError
/** Nothing was sent this time, but the pro may have paid in a wallet or on a bank page that was opened earlier. */
export const earlierUnknown = {
  errorHead: networkError,
  errorMessage: <OwnText id="earlierUnknown" />,
} satisfies ServerError
/** The bill has the status "PAYING", but its payer has not completed that payment. */
export const neverCompleted = {
  errorHead: <OwnText id="neverCompletedHead" />,
  errorMessage: <OwnText id="neverCompleted" />,
} satisfies ServerError
export const noPayLink: ServerError = {errorMessage: <OwnText id="noPayLink" />}

/** Shown together with the new price, which is the one without the coupon. */
export const couponRefused = (reason?: string): ServerError => ({
  errorHead: <OwnText id="couponNotUsed" />,
  errorMessage: <OwnText id="couponRefused" values={{reason: reason ? `${reason}\n` : ''}} />,
})

export const cardNotVerified = {
  errorHead: <FormattedMessage id="paymentScreenV2.checkoutValidateErrorHeader" defaultMessage="驗證失敗" />,
  errorMessage: (
    <FormattedMessage
      id="paymentScreenV2.checkoutValidateErrorMessage"
      defaultMessage="我們未能成功驗證你的信用卡，請重新付款。"
    />
  ),
} satisfies ServerError

/**
 * Keyed by the `status` in a link that returns from an external payment. The checkout shows these errors as the link
 * reports them, without checking the bill. A Map, as the status may be any text.
 */
export const failuresByStatus = new Map<string, ServerError>([
  ['payme-fail', refused],
  ['xpay-fail', refused],
  ['atome-fail', refused],
  ['payment-fail', refused],
  ['checkout-verify-fail', cardNotVerified],
])
