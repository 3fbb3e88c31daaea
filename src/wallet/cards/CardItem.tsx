import {StyleSheet, Text} from 'react-native'
import type {StyleProp, ViewStyle} from 'react-native'
import {LegacyTouchable} from '@/Component/buttons/LegacyTouchable'
import {PaymentMark} from '@/Component/pictures/PaymentMark'
import type {PaymentMarkName} from '@/Component/pictures/PaymentMark'
import {colorTokens, typography} from '@/Component/tokens'

interface CardItemProps {
  id: string
  last4?: string
  brand?: string
  handlePress?: (id: string, last4?: string, brand?: string) => void
  disabled?: boolean
  lastItem?: boolean
  /** Replaces the row's own style. */
  containerStyle?: StyleProp<ViewStyle>
}

const marks = new Map<string, PaymentMarkName>([
  ['American Express', 'amex'],
  ['Visa', 'visa'],
  ['MasterCard', 'mastercard'],
])

/** A saved card in one row. */
export function CardItem({
  id,
  last4,
  brand = '',
  handlePress,
  disabled = false,
  lastItem = false,
  containerStyle,
}: CardItemProps) {
  const mark = marks.get(brand)
  return (
    <LegacyTouchable
      disabled={disabled}
      onPress={() => handlePress?.(id, last4, brand)}
      style={containerStyle ?? [styles.row, lastItem && styles.last]}
    >
      <Text style={typography.BodyRegular}>**** **** **** {last4} </Text>
      {mark && <PaymentMark mark={mark} />}
    </LegacyTouchable>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 56,
    paddingHorizontal: 16,
    borderTopWidth: 1,
    borderColor: colorTokens.grey10,
    backgroundColor: colorTokens.white,
  },
  last: {borderBottomWidth: 1},
})
