import {memo} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {formatDate} from '@/Component/texts/format'
import {colorTokens, typography} from '@/Component/tokens'
import {CREDIT_ACCOUNT} from '../requests'
import type {CoinTransaction} from '../requests'

interface TranscationItemProps {
  transaction: CoinTransaction
  accountType: string
  locale: string
}

export const TranscationItem = memo(function TranscationItem({transaction, accountType, locale}: TranscationItemProps) {
  const {transDate, comment, credit, amount = 0, currencyDisplay = ''} = transaction
  const pattern = locale.includes('zh') ? 'yyyy年M月d日 HH:mm' : 'do MMM yyyy HH:mm'
  return (
    <View style={styles.row}>
      <Text style={[columns.time, styles.time]}>{formatDate(transDate, pattern, locale)}</Text>
      <Text style={[columns.activity, styles.text]}>{comment}</Text>
      <Text style={[columns.credit, styles.credit]}>
        {accountType === CREDIT_ACCOUNT ? credit : `${currencyDisplay} ${amount / 100}`}
      </Text>
    </View>
  )
})

/** Shared with the table's head. */
export const columns = StyleSheet.create({
  time: {width: '40%', paddingRight: 8},
  activity: {width: '40%', paddingRight: 8},
  credit: {flex: 1, textAlign: 'right'},
})

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 56,
    paddingVertical: 8,
    borderBottomWidth: 1,
    borderBottomColor: colorTokens.grey10,
  },
  time: {...typography.SmallLight, color: colorTokens.grey50},
  text: typography.SmallLight,
  credit: typography.BodyBold,
})
