import {memo} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {Touchable} from '@/Component/buttons/Touchable'
import {CheckboxMark} from '@/Component/fields/SimpleCheckbox'
import {CheckCircleSVGIcon} from '@/Component/icons'
import {appColors, colorTokens, typography} from '@/Component/tokens'

interface ItemRowProps<Value> {
  label: string
  value: Value
  checked: boolean
  /** "checkbox" if several rows can be chosen, "radio" if only one can. */
  type: 'checkbox' | 'radio'
  onPress: (value: Value) => void
}

function DistrictRow<Value>({label, value, checked, type, onPress}: ItemRowProps<Value>) {
  return (
    <Touchable role={type} aria-checked={checked} onPress={() => onPress(value)} style={styles.row}>
      <Text style={styles.label}>{label}</Text>
      {type === 'checkbox' && <CheckboxMark checked={checked} />}
      {type === 'radio' && (checked ? <CheckCircleSVGIcon color={appColors.main} /> : <View style={styles.circle} />)}
    </Touchable>
  )
}
/** There may be hundreds of rows: only those whose choice has changed re-render. */
export const ItemRow = memo(DistrictRow) as unknown as typeof DistrictRow

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: 16,
    minHeight: 46,
    paddingVertical: 10,
    paddingHorizontal: 16,
  },
  label: {...typography.BodyLight, flex: 1},
  circle: {width: 20, height: 20, margin: 2, borderRadius: 10, borderWidth: 1.5, borderColor: colorTokens.grey},
})
