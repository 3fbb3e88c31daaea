import {memo} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {formatDate} from '@/Component/texts/format'
import {colorTokens, typography} from '@/Component/tokens'
import {useAppSelector} from '@/core'
import type {DealUsage} from '../orders/requests'
import {selectLocale} from '../selectors'

/** One line for each service time of an order, with date and code if it has been redeemed. */
export const RedeemTable = memo(function RedeemTable({
  usageList = [],
  serviceTimes = 0,
}: {
  usageList?: DealUsage[]
  serviceTimes?: number
}) {
  const locale = useAppSelector(selectLocale)
  const slots = Array.from(
    {length: Math.max(serviceTimes, usageList.length)},
    (_, index): DealUsage => usageList[index] ?? {},
  )
  return (
    <View style={styles.table}>
      {slots.map(({redeemCode, serviceDate}, index) => (
        <View key={index} style={styles.line}>
          <Text style={[styles.number, !!redeemCode && styles.used]}>{index + 1}</Text>
          <Text style={[styles.date, styles.used]}>{formatDate(serviceDate, '', locale, true)}</Text>
          <Text selectable style={styles.used}>
            {redeemCode}
          </Text>
        </View>
      ))}
    </View>
  )
})

const styles = StyleSheet.create({
  table: {marginTop: 8, borderRadius: 8, paddingHorizontal: 12, backgroundColor: colorTokens.grey5},
  line: {flexDirection: 'row', columnGap: 12, paddingVertical: 8},
  number: {...typography.SmallLight, color: colorTokens.grey, width: 16},
  date: {flex: 1},
  used: {...typography.SmallLight, color: colorTokens.vakoGreen10},
})
