import {StyleSheet, Text} from 'react-native'
import {Touchable} from '@/Component/buttons/Touchable'
import {TickSVGIcon} from '@/Component/icons'
import {colorTokens, typography, WIDTH} from '@/Component/tokens'
import type {FilterOption} from './reviewFilter'

interface OptionTagProps {
  item: FilterOption
  checked: boolean
  showTick?: boolean
  testIDPrefix: string
  onPress: (value: string) => void
}

export const OptionTag = ({item, checked, showTick = false, testIDPrefix, onPress}: OptionTagProps) => (
  <Touchable
    aria-pressed={checked}
    aria-selected={checked}
    testID={`merchantFilter_optionTag_selectBtn_${testIDPrefix}_${item.value}`}
    onPress={() => onPress(item.value)}
    style={[styles.pill, checked && styles.checked]}
  >
    {showTick && <TickSVGIcon width={16} height={16} color={checked ? colorTokens.vakoRed : colorTokens.grey} />}
    <Text numberOfLines={1} style={styles.label}>
      {item.label}
    </Text>
  </Touchable>
)

const styles = StyleSheet.create({
  pill: {
    width: (WIDTH - 48) / 2,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    columnGap: 4,
    paddingVertical: 12,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderColor: colorTokens.grey10,
    borderRadius: 23,
    backgroundColor: colorTokens.white,
  },
  checked: {backgroundColor: colorTokens.vakoRed5, borderColor: colorTokens.vakoRed20},
  label: {...typography.SmallLight, flexShrink: 1},
})
