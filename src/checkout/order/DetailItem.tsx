import type {ReactNode} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import type {Displayable} from '@/Component/displayable'
import {colorTokens, typography} from '@/Component/tokens'

interface DetailItemProps {
  items: readonly {label: Displayable; value?: string; valueRight?: ReactNode}[]
  noBorderBottom?: boolean
}

/** Values side by side, each under its label. */
export const DetailItem = ({items, noBorderBottom = false}: DetailItemProps) => (
  <View style={[styles.row, noBorderBottom && styles.last]}>
    {items.map(({label, value, valueRight}, index) => (
      <View key={index} style={[styles.column, index > 0 && styles.next]}>
        <Text style={styles.label}>{label}</Text>
        <View style={styles.value}>
          <Text style={styles.text}>{value}</Text>
          {valueRight}
        </View>
      </View>
    ))}
  </View>
)

const styles = StyleSheet.create({
  row: {flexDirection: 'row', paddingVertical: 16, borderBottomWidth: 1, borderBottomColor: colorTokens.grey10},
  last: {borderBottomWidth: 0},
  column: {flex: 1, rowGap: 4, paddingRight: 12},
  next: {paddingLeft: 12, paddingRight: 0, borderLeftWidth: 1, borderLeftColor: colorTokens.grey10},
  label: {...typography.SmallLight, color: colorTokens.grey50},
  value: {flexDirection: 'row', alignItems: 'center', columnGap: 8},
  text: {...typography.BodyRegular, flex: 1},
})
