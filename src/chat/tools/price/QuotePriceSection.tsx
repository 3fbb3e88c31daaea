import {FormattedMessage} from 'react-intl'
import {StyleSheet, Text, View} from 'react-native'
import {Button} from '@/Component/Button'
import {QuotePriceLabel} from '@/Component/QuotePriceLabel'
import {typography} from '@/Component/tokens'
import {chatScreenMessages} from '../../conversation/texts'
import type {Quote} from '../../requests'

interface QuotePriceSectionProps {
  quote: Quote
  onWrite: () => void
  onUpdate: () => void
}

/** The price as it stands, and the way to another one. */
export const QuotePriceSection = ({quote, onWrite, onUpdate}: QuotePriceSectionProps) => (
  <View style={styles.row}>
    <View style={styles.price}>
      {quote.id
        ? <QuotePriceLabel {...priceOf(quote)} textStyle={typography.BodyRegular} />
        : <Text style={typography.BodyRegular}><FormattedMessage {...chatScreenMessages.noQuote} /></Text>}
    </View>
    <Button color="appColor" size="tiny" onPress={quote.id ? onUpdate : onWrite}
      label={<FormattedMessage {...(quote.id ? chatScreenMessages.updateQuotePrice : chatScreenMessages.writeQuote)} />} />
  </View>
)

const priceOf = ({priceType, price, minPrice, maxPrice, priceInfo}: Quote) => ({priceType, price, minPrice, maxPrice, priceInfo})

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', columnGap: 16},
  price: {flex: 1},
})
