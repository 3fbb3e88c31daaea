import {StyleSheet, Text} from 'react-native'
import {Touchable} from '@/Component/buttons/Touchable'
import {appColors, colorTokens, typography} from '@/Component/tokens'

interface ChipComponentProps<Value> {
  label: string
  value: Value
  selected: boolean
  disabled?: boolean
  onPress: (value: Value) => void
  testID?: string
}

/** One of several options. The selected one can still be pressed, to clear the choice. */
export const ChipComponent = <Value,>({
  label,
  value,
  selected,
  disabled,
  onPress,
  testID,
}: ChipComponentProps<Value>) => (
  <Touchable
    aria-pressed={selected}
    aria-selected={selected}
    disabled={disabled}
    onPress={() => onPress(value)}
    testID={testID}
    style={[styles.chip, selected && styles.selected, disabled && styles.disabled]}
  >
    <Text style={[typography.BodyLight, disabled && styles.disabledLabel]}>{label}</Text>
  </Touchable>
)

const styles = StyleSheet.create({
  chip: {borderWidth: 1, borderRadius: 20, borderColor: colorTokens.grey10, paddingHorizontal: 16, paddingVertical: 8},
  selected: {backgroundColor: appColors[5], borderColor: appColors[15]},
  disabled: {backgroundColor: colorTokens.grey10},
  disabledLabel: {color: colorTokens.white},
})
