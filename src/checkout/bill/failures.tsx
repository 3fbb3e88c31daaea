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
/** The payment never left, or never arrived. */
export const notCharged = {errorHead: networkError, errorMessage: nothingTaken} satisfies ServerError
/** Nothing was sent now, but what was opened before may have been paid. */
export const earlierUnknown = {
  errorHead: networkError,
  errorMessage: <OwnText id="earlierUnknown" />,
} satisfies ServerError
/** The bill counts as being paid, but nobody is at it any more. */
export const neverCompleted = {
  errorHead: <OwnText id="neverCompletedHead" />,
  errorMessage: <OwnText id="neverCompleted" />,
} satisfies ServerError
export const noPayLink: ServerError = {errorMessage: <OwnText id="noPayLink" />}

/** The price that shows is the one without the coupon. */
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

/** With what the pro comes back from a payment elsewhere. A map, for any link may name a status. */
export const failuresByStatus = new Map<string, ServerError>([
  ['payme-fail', refused],
  ['xpay-fail', refused],
  ['atome-fail', refused],
  ['payment-fail', refused],
  ['checkout-verify-fail', cardNotVerified],
])
