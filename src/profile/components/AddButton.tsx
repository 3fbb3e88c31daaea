import {StyleSheet, Text} from 'react-native'
import {Touchable} from '@/Component/buttons/Touchable'
import type {Displayable} from '@/Component/displayable'
import {colorTokens, typography} from '@/Component/tokens'

export const AddButton = ({label, onPress}: {label: Displayable; onPress: () => void}) => (
  <Touchable onPress={onPress} style={styles.button}>
    <Text style={typography.BodyRegular}>{label}</Text>
  </Touchable>
)

const styles = StyleSheet.create({
  button: {
    height: 46,
    paddingHorizontal: 16,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: colorTokens.black,
    borderRadius: 25,
  },
})
