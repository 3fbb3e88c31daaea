import {
  CardField as StripeField,
  createPlatformPayPaymentMethod,
  createToken,
  handleNextAction,
  initStripe,
  isPlatformPaySupported,
  PlatformPay,
} from '@stripe/stripe-react-native'
import {StyleSheet, View} from 'react-native'
import {APPLE_PAY_MERCHANT_ID, STRIPE_KEY} from '@/buildSettings'
import {device} from '../device'
import type {CardFieldProps, Cards} from './types'

/** On Android the Stripe SDK crashes the app if it is used without a key. */
const isOn = STRIPE_KEY !== ''

export const cards: Cards = {
  init: async () => {
    if (isOn) await initStripe({publishableKey: STRIPE_KEY, merchantIdentifier: APPLE_PAY_MERCHANT_ID || undefined})
  },
  createToken: async () => {
    if (!isOn) return undefined
    const {token} = await createToken({type: 'Card'})
    return token && {id: token.id, card: token.card}
  },
  // iOS only reports whether Apple Pay is set up, not whether this build has the merchant id that it needs.
  hasWallet: async () => isOn && (device.os !== 'ios' || APPLE_PAY_MERCHANT_ID !== '') && isPlatformPaySupported(),
  payByWallet: async ({lines, currency}) => {
    const {paymentMethod, error} = await createPlatformPayPaymentMethod({
      applePay: {
        cartItems: lines.map(line => ({...line, paymentType: PlatformPay.PaymentType.Immediate})),
        currencyCode: currency,
        merchantCountryCode: 'HK',
      },
    })
    return error ? {error: error.message} : {id: paymentMethod.id}
  },
  confirm: async clientSecret => {
    if (!isOn) return ''
    const {error} = await handleNextAction(clientSecret)
    // If the pro cancels the bank's check, Android gives no message.
    return error && (error.message || '')
  },
}

export function CardField({
  placeholder,
  onChange,
  onBlur,
  style,
  textStyle,
  placeholderColor,
  errorColor,
}: CardFieldProps) {
  return (
    <View style={style}>
      {isOn && (
        <StripeField
          postalCodeEnabled={false}
          placeholders={{number: placeholder}}
          cardStyle={{
            backgroundColor: '#FFFFFF',
            borderWidth: 0,
            fontFamily: textStyle.fontFamily,
            fontSize: textStyle.fontSize,
            textColor: textStyle.color,
            placeholderColor,
            textErrorColor: errorColor,
          }}
          onCardChange={onChange}
          onBlur={onBlur}
          style={styles.field}
        />
      )}
    </View>
  )
}

const styles = StyleSheet.create({field: {flex: 1, alignSelf: 'stretch'}})

export type * from './types'
