import {FormattedMessage} from 'react-intl'

export const cardNotAdded = (
  <FormattedMessage id="bankDetailForm.country.errorInAddingCard" defaultMessage="未能增加新銀行卡" />
)
