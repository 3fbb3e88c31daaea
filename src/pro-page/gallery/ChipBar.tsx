import {ScrollView, StyleSheet, Text} from 'react-native'
import {Touchable} from '@/Component/buttons/Touchable'
import {colorTokens, typography} from '@/Component/tokens'

interface ChipBarProps<Value extends string> {
  items: {label: string; value: Value}[]
  selectedValue: Value
  onPress: (value: Value) => void
}

export function ChipBar<Value extends string>({items, selectedValue, onPress}: ChipBarProps<Value>) {
  if (!items.length) return null
  return (
    <ScrollView horizontal showsHorizontalScrollIndicator={false} style={styles.bar} contentContainerStyle={styles.row}>
      {items.map(({label, value}) => {
        const isSelected = value === selectedValue
        return (
          <Touchable
            key={value}
            aria-pressed={isSelected}
            hitSlop={8}
            onPress={() => onPress(value)}
            style={[styles.chip, isSelected && styles.selected]}
          >
            <Text style={typography.SmallLight}>{label}</Text>
          </Touchable>
        )
      })}
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  bar: {flexGrow: 0, flexShrink: 0, marginTop: 16},
  row: {columnGap: 8, paddingHorizontal: 16},
  chip: {
    borderWidth: 1,
    borderColor: colorTokens.grey10,
    borderRadius: 15,
    paddingVertical: 6,
    paddingHorizontal: 12,
    backgroundColor: colorTokens.white,
  },
  selected: {borderColor: colorTokens.vakoRed20, backgroundColor: colorTokens.vakoRed5},
})
