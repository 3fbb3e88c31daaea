import {memo, useMemo} from 'react'
import {type StyleProp, StyleSheet, Text, type TextStyle, View} from 'react-native'
import {FormattedMessage, defineMessages} from 'react-intl'
import type {Displayable} from '../displayable'
import {formatNumber} from './format'
import {colorsV1, typographyV1} from '../tokens'

export const quotePriceLabelMessages = defineMessages({
  FIXED: {id: 'quotePriceLabel.fixed', defaultMessage: '參考總價: {value}'},
  HOURLY: {id: 'quotePriceLabel.hourly', defaultMessage: '每小時: {value}'},
  NMI: {id: 'quotePriceLabel.nmi', defaultMessage: '可商討'},
  RANGE: {id: 'quotePriceLabel.range', defaultMessage: '參考範圍: {value}'},
})

type Amount = number | string | null

export interface QuotePriceLabelProps {
  priceType?: string | null
  /** In whole currency units, like `minPrice` and `maxPrice`. */
  price?: Amount
  minPrice?: Amount
  maxPrice?: Amount
  /** Unit or remark after the amount. */
  priceInfo?: Displayable | null
  textStyle?: StyleProp<TextStyle>
  priceStyle?: StyleProp<TextStyle>
  priceInfoStyle?: StyleProp<TextStyle>
  /** Keeps the remark to one line. */
  ellipsis?: boolean
}

const dollars = (amount?: Amount) => `$${formatNumber(amount || '')}`

export const QuotePriceLabel = memo(function QuotePriceLabel(props: QuotePriceLabelProps) {
  const {
    priceType,
    price,
    minPrice,
    maxPrice,
    priceInfo,
    textStyle,
    priceStyle,
    priceInfoStyle,
    ellipsis = false,
  } = props
  const amount = useMemo(
    () => (priceType === 'RANGE' ? `${dollars(minPrice)} - ${dollars(maxPrice)}` : dollars(price)),
    [priceType, price, minPrice, maxPrice],
  )

  if (!priceType || !Object.hasOwn(quotePriceLabelMessages, priceType)) return null
  const amountStyle = [textStyle ?? styles.amount, priceStyle]
  if (priceType === 'NMI') {
    return (
      <Text style={amountStyle}>
        <FormattedMessage {...quotePriceLabelMessages.NMI} />
      </Text>
    )
  }
  return (
    <View style={styles.row}>
      <Text style={amountStyle}>{amount}</Text>
      {!!priceInfo && (
        <Text
          style={[priceInfoStyle, textStyle ?? styles.info, ellipsis ? styles.rest : styles.wrap]}
          numberOfLines={ellipsis ? 1 : 99}
        >
          /{priceInfo}
        </Text>
      )}
    </View>
  )
})

const styles = StyleSheet.create({
  row: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center'},
  amount: {...typographyV1.Headline3, color: colorsV1.surfaceBlack},
  info: {...typographyV1.Body2, color: colorsV1.surfaceBlack},
  rest: {flex: 1},
  wrap: {flexShrink: 1},
})
