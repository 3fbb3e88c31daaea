import {FormattedMessage} from 'react-intl'
import {StyleSheet, Text, View} from 'react-native'
import {Button} from '@/Component/buttons/Button'
import {ProgressCircle} from '@/Component/waiting/ProgressCircle'
import {QuotePriceLabel} from '@/Component/texts/QuotePriceLabel'
import {typography} from '@/Component/tokens'
import {chatScreenMessages} from '../../conversation/texts'
import type {Quote} from '../../requests'

interface QuotePriceSectionProps {
  quote: Quote
  /** The quote has not loaded yet. */
  isLoading: boolean
  onWrite: () => void
  onUpdate: () => void
}

/** The current price, and a button to change it. */
export const QuotePriceSection = ({quote, isLoading, onWrite, onUpdate}: QuotePriceSectionProps) =>
  isLoading ? (
    <View style={[styles.row, styles.loading]}>
      <ProgressCircle size={20} />
    </View>
  ) : (
    <View style={styles.row}>
      <View style={styles.price}>
        {quote.id ? (
          <QuotePriceLabel {...pricePropsOf(quote)} textStyle={typography.BodyRegular} />
        ) : (
          <Text style={typography.BodyRegular}>
            <FormattedMessage {...chatScreenMessages.noQuote} />
          </Text>
        )}
      </View>
      <Button
        color="appColor"
        size="tiny"
        onPress={quote.id ? onUpdate : onWrite}
        label={
          <FormattedMessage {...(quote.id ? chatScreenMessages.updateQuotePrice : chatScreenMessages.writeQuote)} />
        }
      />
    </View>
  )

const pricePropsOf = ({priceType, price, minPrice, maxPrice, priceInfo}: Quote) => ({
  priceType,
  price,
  minPrice,
  maxPrice,
  priceInfo,
})

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', columnGap: 16, minHeight: 30},
  loading: {justifyContent: 'center'},
  price: {flex: 1},
})
