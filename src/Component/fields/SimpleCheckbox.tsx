import {memo} from 'react'
import {StyleSheet, View} from 'react-native'
import {Touchable} from '../buttons/Touchable'
import {TickSVGIcon} from '../icons'
import {appColors, colorTokens} from '../tokens'

interface SimpleCheckboxProps {
  checked?: boolean
  onPress?: (checked: boolean) => void
  /** Name for screen readers, if the checkbox has no label beside it. */
  'aria-label'?: string
}

export const SimpleCheckbox = memo(function SimpleCheckbox({
  checked = true,
  onPress,
  'aria-label': label,
}: SimpleCheckboxProps) {
  return (
    <Touchable
      role="checkbox"
      aria-checked={checked}
      aria-label={label}
      hitSlop={12}
      onPress={() => onPress?.(!checked)}
    >
      <CheckboxMark checked={checked} />
    </Touchable>
  )
})

/** The box without press handling, for a row that is pressable as a whole. */
export const CheckboxMark = ({checked}: {checked: boolean}) => (
  <View style={[styles.box, checked && styles.checked]}>
    {checked && <TickSVGIcon width={16} height={16} color={colorTokens.white} />}
  </View>
)

const styles = StyleSheet.create({
  box: {
    width: 20,
    height: 20,
    borderRadius: 4,
    borderWidth: 1,
    borderColor: colorTokens.grey10,
    backgroundColor: colorTokens.white,
    alignItems: 'center',
    justifyContent: 'center',
  },
  checked: {backgroundColor: appColors.main, borderColor: appColors.main},
})
