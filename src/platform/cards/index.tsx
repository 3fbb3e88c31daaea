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
import type {CardFieldProps, Cards} from './types'

export const cards: Cards = {
  init: async (publishableKey, merchantIdentifier) => {
    if (publishableKey) await initStripe({publishableKey, merchantIdentifier})
  },
  createToken: async () => {
    const {token} = await createToken({type: 'Card'})
    return token && {id: token.id, card: token.card}
  },
  hasWallet: () => isPlatformPaySupported(),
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
  confirm: async clientSecret => (await handleNextAction(clientSecret)).error?.message,
}

export function CardField({placeholder, onChange, onBlur, style, textStyle, placeholderColor, errorColor}: CardFieldProps) {
  return (
    <View style={style}>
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
    </View>
  )
}

const styles = StyleSheet.create({field: {flex: 1, alignSelf: 'stretch'}})

export type * from './types'
