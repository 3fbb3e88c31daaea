import {FormattedMessage} from 'react-intl'
import type {ReactNode} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import type {Displayable} from '@/Component/displayable'
import {Divider} from '@/Component/lists/Divider'
import {formatDate, formatPrice} from '@/Component/texts/format'
import {colorTokens, typography} from '@/Component/tokens'
import {useDisplayLocale} from '@/Component/useDisplayLocale'
import type {Bill, PriceLine} from '../requests'

/** Groups lines by heading, in their original order. */
function groupLines(lines: readonly PriceLine[]): [name: string, lines: PriceLine[]][] {
  const groups = new Map<string, PriceLine[]>()
  for (const line of lines) {
    const name = line.parentItemName ?? ''
    groups.set(name, [...(groups.get(name) ?? []), line])
  }
  return [...groups]
}

/** Formats cents, with a minus sign before the currency. */
export const amountText = (cents = 0) => `${cents < 0 ? '-' : ''}$${formatPrice(Math.abs(cents))}`

/** The bill's number, its period and what it charges for. */
export function PriceDetails({billId, servicePeriod, details}: Pick<Bill, 'billId' | 'servicePeriod' | 'details'>) {
  const locale = useDisplayLocale()
  const {startDate, endDate} = servicePeriod ?? {}
  const from = formatDate(startDate, null, locale)
  const to = formatDate(endDate, null, locale)
  return (
    <View style={styles.list}>
      <Text style={styles.group}>
        <FormattedMessage id="componentV2.payment.priceDetails.billInfoHeader" defaultMessage="詳情" />
      </Text>
      <PriceRow label={<FormattedMessage id="componentV2.payment.priceDetails.billId" defaultMessage="帳單編號" />}>
        {billId}
      </PriceRow>
      {!!from && !!to && (
        <PriceRow
          label={<FormattedMessage id="componentV2.payment.priceDetails.billPeriod" defaultMessage="帳單日期" />}
        >
          <FormattedMessage
            id="componentV2.payment.priceDetails.billPeriodValue"
            defaultMessage="{from} 至 {to}"
            values={{from, to}}
          />
        </PriceRow>
      )}
      {groupLines(details ?? []).map(([name, lines]) => (
        <View key={name} style={styles.list}>
          <Divider style={styles.divider} />
          {!!name && <Text style={styles.group}>{name}</Text>}
          {lines.map(({itemName = '', amount}, index) => {
            const [label, ...notes] = itemName.split('\n')
            return (
              <View key={index}>
                <PriceRow label={label ?? ''}>{amountText(amount)}</PriceRow>
                {notes.map((note, line) => (
                  <Text key={line} style={styles.note}>
                    {note}
                  </Text>
                ))}
              </View>
            )
          })}
        </View>
      ))}
    </View>
  )
}

interface PriceRowProps {
  label: Displayable
  isLarge?: boolean
  children?: ReactNode
}

export const PriceRow = ({label, isLarge = false, children}: PriceRowProps) => (
  <View style={styles.row}>
    <Text style={styles.label}>{label}</Text>
    <Text style={[styles.value, isLarge && typography.Large]}>{children}</Text>
  </View>
)

const styles = StyleSheet.create({
  list: {rowGap: 8},
  divider: {marginVertical: 8},
  group: {...typography.SmallLight, color: colorTokens.grey50},
  row: {flexDirection: 'row', columnGap: 16},
  label: {...typography.BodyRegular, flex: 1},
  value: {...typography.BodyRegular, maxWidth: '65%', textAlign: 'right'},
  note: {...typography.SmallLight, color: colorTokens.grey50},
})
