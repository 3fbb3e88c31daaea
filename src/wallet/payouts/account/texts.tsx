import {FormattedMessage} from 'react-intl'

/** Used by the form and by the dialog that asks to confirm it. */
export const accountTexts = {
  bank: <FormattedMessage id="newPayoutCard.bankName" defaultMessage="銀行名稱" />,
  number: <FormattedMessage id="newPayoutCard.accountNumber" defaultMessage="戶口號碼" />,
  holder: <FormattedMessage id="newPayoutCard.holderName" defaultMessage="銀行賬戶持有人名稱" />,
  confirm: <FormattedMessage id="newPayoutCard.confirm" defaultMessage="確定" />,
}
