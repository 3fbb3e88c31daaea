import {Text} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {SUPPORT_EMAIL, SUPPORT_PHONE} from '@/buildSettings'
import {OwnText} from '@/Component/texts/OwnText'
import {colorTokens} from '@/Component/tokens'
import {openAddress} from '@/core'

export const cardNotAdded = (
  <FormattedMessage id="bankDetailForm.country.errorInAddingCard" defaultMessage="未能增加新銀行卡" />
)

const paidButPending = (
  <OwnText
    id="supplier.buyCredit.comeByThemselves"
    defaultMessage="你已付款，金幣會自動存入你的賬戶，請勿再次購買。"
    english="You have paid. Your credits will be added automatically, so please don’t buy them again."
  />
)
const paid = <OwnText id="supplier.buyCredit.paid" defaultMessage="已付款" english="Paid" />
/** The App Store has taken the money, but the credits have not arrived yet. `reason`: the back end's message. */
export const creditsPendingError = (reason?: string) => ({
  errorHead: paid,
  errorMessage: reason ? (
    <>
      {paidButPending}
      {`\n\n${reason}`}
    </>
  ) : (
    paidButPending
  ),
})

const Contact = ({address, children}: {address: string; children: string}) => (
  <Text role="link" style={{color: colorTokens.vakoRed}} onPress={() => void openAddress(address)}>
    {children}
  </Text>
)
/** For a paid sale whose receipt the back end has refused: only customer service can help now. */
export const refusedSale = (reason = '') => (
  <OwnText
    id="supplier.buyCredit.refusedSale"
    defaultMessage={
      '你已付款，但金幣未能存入你的賬戶，請勿再次購買。{reason}\n\n請致電 {phone} 或電郵至 {email} 與客戶服務員聯絡。'
    }
    english={
      'You have paid, but your credits could not be added to your account. Please don’t buy them again. {reason}\n\nPlease contact our customer service on {phone} or at {email}.'
    }
    values={{
      reason,
      phone: (
        <Contact key="phone" address={`tel:${SUPPORT_PHONE.replace(/[^\d+]/g, '')}`}>
          {SUPPORT_PHONE}
        </Contact>
      ),
      email: (
        <Contact key="email" address={`mailto:${SUPPORT_EMAIL}`}>
          {SUPPORT_EMAIL}
        </Contact>
      ),
    }}
  />
)
export const saleRefusedError = (reason?: string) => ({errorHead: paid, errorMessage: refusedSale(reason)})

export const creditsArrived = {
  errorHead: <OwnText id="supplier.buyCredit.arrivedHead" defaultMessage="金幣已到賬" english="Credits added" />,
  errorMessage: (
    <OwnText
      id="supplier.buyCredit.arrived"
      defaultMessage="你購買的金幣已存入賬戶。"
      english="The credits that you bought are in your account now."
    />
  ),
}

/** Only for the purchase screen: the text refers to the previous screen. */
export const creditsRestored = {
  errorHead: '',
  errorMessage: (
    <FormattedMessage
      id="supplier.buyCredit.restoreNewReceiptSuccessful"
      defaultMessage="已成功還原上一次購買記錄,可返回上一頁查看金幣記錄"
    />
  ),
}

/** Why nothing is for sale until the last purchase has ended. */
export const openSaleTexts = {
  own: paidButPending,
  others: (
    <OwnText
      id="supplier.buyCredit.othersSale"
      defaultMessage="這部手機上有另一個賬戶已付款、但未到賬的金幣。請先登入該賬戶，金幣到賬後便可再次購買。"
      english="Another account has paid for credits on this phone that have not been added yet. Please sign in to it first; once they are added, you can buy here."
    />
  ),
}
/** Offers a new purchase to a pro whose last one was paid but refused. */
export const buyAgain = {
  button: <OwnText id="supplier.buyCredit.buyAnyway" defaultMessage="仍要再次購買" english="Buy again anyway" />,
  confirm: <OwnText id="supplier.buyCredit.buyAgain" defaultMessage="再次購買" english="Buy again" />,
  title: (
    <OwnText
      id="supplier.buyCredit.buyAgainTitle"
      defaultMessage="要再次付款購買金幣嗎？"
      english="Pay for credits again?"
    />
  ),
  message: (
    <OwnText
      id="supplier.buyCredit.buyAgainMessage"
      defaultMessage="再次購買會另外收費。你上次已付款的金幣將不會再自動存入，只能由客戶服務員跟進；請先與他們聯絡，並保留 App Store 的收據。"
      english="A new purchase is charged separately. The credits that you have already paid for will no longer be added automatically: only customer service can sort them out. Please contact them first, and keep the receipt of the App Store."
    />
  ),
}
export const checkNow = <OwnText id="supplier.buyCredit.checkNow" defaultMessage="立即查核" english="Check now" />
