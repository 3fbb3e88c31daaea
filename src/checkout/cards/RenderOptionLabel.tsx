import type {ReactElement} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {PlusSVGIcon} from '@/Component/icons'
import {markName, PaymentMark} from '@/Component/pictures/PaymentMark'
import type {PaymentMarkName} from '@/Component/pictures/PaymentMark'
import {appColors, colorTokens, typography} from '@/Component/tokens'

/** A payment method: its code, "CARD" with a saved card, or "new" for a card still to be entered. */
export interface PaymentOption {
  method: string
  cardInfo?: {
    id: string
    /** The brand. */
    type?: string
    last4?: string
    expMonth?: number
    expYear?: number
  }
}

/** Keys are a card's brand in lower case, or the code of another method. */
const cardBrandImages = new Map<string, {mark: PaymentMarkName; width: number}>(
  Object.entries({
    visa: {mark: 'visa', width: 38},
    mastercard: {mark: 'mastercard', width: 38},
    unionpay: {mark: 'unionpay', width: 38},
    'american express': {mark: 'amex', width: 42},
    amex: {mark: 'amex', width: 42},
    ALIPAYHK: {mark: 'alipayhk', width: 88},
    STRIPE_APPLEPAY: {mark: 'applepay', width: 68},
    STRIPE_GOOGLEPAY: {mark: 'googlepay', width: 56},
    PAYME: {mark: 'payme', width: 60},
    XPAY: {mark: 'xpay', width: 72},
  }),
)

const names = new Map<string, ReactElement>(
  Object.entries({
    TO_STORE: <FormattedMessage id="paymentScreenV2.payUponArrival" defaultMessage="現場付款" />,
    MONTHLYPAY: <FormattedMessage id="paymentScreenV2.monthlyPay" defaultMessage="公司月結方式" />,
    BANK_TRANSFER: <FormattedMessage id="paymentScreenV2.bankTransfer" defaultMessage="銀行轉帳" />,
  }),
)

const twoDigits = (value: number) => String(value).padStart(2, '0')

const imageOf = ({method, cardInfo}: PaymentOption) =>
  cardBrandImages.get(method === 'CARD' ? (cardInfo?.type ?? '').toLowerCase() : method)

/** The option's label as text, for screen readers. */
export function optionName(option: PaymentOption): ReactElement | string {
  const image = imageOf(option)
  const digits = option.cardInfo && `···· ${option.cardInfo.last4 ?? ''}`
  return names.get(option.method) ?? [image && markName(image.mark), digits].filter(Boolean).join(' ')
}

/** The label of a payment method, in one row. */
export function RenderOptionLabel({method, cardInfo}: PaymentOption) {
  if (method === 'new') {
    return (
      <View style={styles.row}>
        <PlusSVGIcon width={20} height={20} color={appColors.main} />
        <Text style={typography.BodyRegular}>
          <FormattedMessage id="paymentScreenV2.useNewCreditCard" defaultMessage="使用新信用卡" />
        </Text>
      </View>
    )
  }
  const image = imageOf({method, cardInfo})
  const {last4, expMonth, expYear} = cardInfo ?? {}
  return (
    <View style={styles.row}>
      {image && <PaymentMark {...image} />}
      {method === 'CARD' && <Text style={typography.BodyRegular}>···· {last4}</Text>}
      {!!expMonth && !!expYear && (
        <Text style={styles.expiry}>
          {twoDigits(expMonth)}/{twoDigits(expYear % 100)}
        </Text>
      )}
      {names.has(method) && <Text style={typography.BodyRegular}>{names.get(method)}</Text>}
    </View>
  )
}

const styles = StyleSheet.create({
  // On a small phone the expiry date wraps below the number.
  row: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 8, flexShrink: 1},
  expiry: {...typography.SmallLight, color: colorTokens.grey},
})
