import {StyleSheet, Text, View} from 'react-native'
import {Touchable} from '@/Component/buttons/Touchable'
import type {Displayable} from '@/Component/displayable'
import {CheckCircleSVGIcon} from '@/Component/icons'
import {appColors, colorTokens, typography} from '@/Component/tokens'

interface RadioCheckProps<Value> {
  label: Displayable
  value: Value
  checked: boolean
  onPress: (value: Value) => void
}

/** A radio button across the full width. */
export const RadioCheck = <Value extends string>({label, value, checked, onPress}: RadioCheckProps<Value>) => (
  <Touchable role="radio" aria-checked={checked} onPress={() => onPress(value)} style={styles.row}>
    <Text style={styles.label}>{label}</Text>
    {checked ? <CheckCircleSVGIcon width={24} height={24} color={appColors.main} /> : <View style={styles.ring} />}
  </Touchable>
)

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', columnGap: 16, paddingVertical: 12},
  label: {...typography.BodyRegular, flex: 1},
  ring: {width: 20, height: 20, margin: 2, borderRadius: 10, borderWidth: 1.5, borderColor: colorTokens.grey20},
})
