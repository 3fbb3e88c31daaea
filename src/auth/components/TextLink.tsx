import {StyleSheet, Text} from 'react-native'
import type {StyleProp, ViewStyle} from 'react-native'
import type {Displayable} from '@/Component/displayable'
import {Touchable} from '@/Component/buttons/Touchable'
import {typography} from '@/Component/tokens'

interface TextLinkProps {
  label: Displayable
  onPress: () => void
  style?: StyleProp<ViewStyle>
}

/** A plain text button for a secondary action. */
export const TextLink = ({label, onPress, style}: TextLinkProps) => (
  <Touchable hitSlop={8} onPress={onPress} style={[styles.link, style]}>
    <Text style={typography.Small}>{label}</Text>
  </Touchable>
)

const styles = StyleSheet.create({link: {alignSelf: 'center', paddingVertical: 4}})
