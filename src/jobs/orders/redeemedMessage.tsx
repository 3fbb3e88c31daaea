import {FormattedMessage} from 'react-intl'

export const redeemedMessage = (
  <FormattedMessage id="transactionDetailScreen.redeemSuccess" defaultMessage="成功兌換服務" />
)
