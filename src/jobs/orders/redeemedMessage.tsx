import {FormattedMessage} from 'react-intl'
import {OwnText} from '@/Component/texts/OwnText'

export const redeemedMessage = (
  <FormattedMessage id="transactionDetailScreen.redeemSuccess" defaultMessage="成功兌換服務" />
)

/** Says which code a message is about, since another customer's order may be open by now. */
export const nameOfCode = (code: string) => (
  <OwnText id="redeemView.nameOfCode" defaultMessage="兌換碼 {code}" english="Code {code}" values={{code}} />
)

export const notRedeemed = (
  <OwnText
    id="redeemView.notRedeemed"
    defaultMessage="此兌換碼尚未兌換，請再試一次。"
    english="This code has not been redeemed yet. Please try again."
  />
)

export const redeemedCode = (code: string) => (
  <>
    {nameOfCode(code)}
    {' · '}
    {redeemedMessage}
  </>
)
