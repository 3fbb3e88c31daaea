import {CardField as StripeField, createToken, initStripe} from '@stripe/stripe-react-native'
import {StyleSheet, View} from 'react-native'
import type {CardFieldProps, Cards} from './types'

export const cards: Cards = {
  init: async publishableKey => {
    if (publishableKey) await initStripe({publishableKey})
  },
  createToken: async () => {
    const {token} = await createToken({type: 'Card'})
    return token && {id: token.id, card: token.card}
  },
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
