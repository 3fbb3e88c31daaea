import {memo} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {formatDate} from '@/Component/texts/format'
import {colorsV1, colorTokens, typography} from '@/Component/tokens'
import {useAppSelector} from '@/core'
import {getLocale} from '@/intl'
import type {PurchaseRecord} from '../credits/requests'

/** One purchase, with its day, payment method and status. */
export const PurchaseHistoryItem = memo(function PurchaseHistoryItem({item}: {item: PurchaseRecord}) {
  const locale = useAppSelector(getLocale)
  const {id, itemName, paymentMethod, status, currencyDisplay = '', amount = 0} = item
  const day = String(id).slice(0, 8)
  const dayText = (pattern: string) => formatDate(day, pattern, locale, false, false, true)
  const {label, color} = outcomes[status ?? ''] ?? processing
  return (
    <View style={styles.row}>
      <View style={styles.date}>
        <Text style={styles.small}>{dayText('MMM')}</Text>
        <Text style={typography.BodyBold}>{dayText('do')}</Text>
      </View>
      <View style={styles.item}>
        <Text style={typography.BodyRegular}>{itemName}</Text>
        {/* No typo: the purchase history spells this code without the "E" of "STRIPE". */}
        <Text style={styles.small}>{paymentMethod === 'STRIP_APPLEPAY' ? 'APPLE PAY' : byCard}</Text>
      </View>
      <View style={styles.outcome}>
        <Text style={[styles.small, styles.label, {color}]}>{label}</Text>
        <Text style={typography.BodyRegular}>
          {currencyDisplay} {amount / 100}
        </Text>
      </View>
    </View>
  )
})

const byCard = <FormattedMessage id="wallet.purchaseHistory.puchaseHistoryItem.creditCard" defaultMessage="信用卡" />
const processing = {
  label: (
    <FormattedMessage id="wallet.purchaseHistory.puchaseHistoryItem.paymentProcessing" defaultMessage="付款處理中" />
  ),
  color: colorTokens.grey50,
}
const outcomes: Partial<Record<string, {label: typeof byCard; color: string}>> = {
  SUCCESS: {
    label: <FormattedMessage id="wallet.purchaseHistory.puchaseHistoryItem.success" defaultMessage="付款成功" />,
    color: colorsV1.primarySupplierColor,
  },
  FAIL: {
    label: <FormattedMessage id="wallet.purchaseHistory.puchaseHistoryItem.fail" defaultMessage="付款失敗" />,
    color: colorsV1.red,
  },
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 72,
    paddingVertical: 12,
    paddingHorizontal: 16,
    borderBottomWidth: 1,
    borderBottomColor: colorTokens.grey10,
  },
  date: {flex: 2, rowGap: 2},
  item: {flex: 3.5, rowGap: 2, paddingRight: 8},
  outcome: {flex: 3.5, rowGap: 2, alignItems: 'flex-end'},
  label: {textAlign: 'right'},
  small: {...typography.SmallLight, color: colorTokens.grey50},
})
