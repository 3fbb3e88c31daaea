import {type StyleProp, StyleSheet, Text, type TextStyle, type ViewStyle} from 'react-native'
import type {Displayable} from '../displayable'
import {Touchable} from './Touchable'
import {BAR_TEXT_GROWTH, typography} from '../tokens'

export interface RightLabelButtonProps {
  label?: Displayable
  /** Ignores presses, but looks the same. */
  disabled?: boolean
  labelStyle?: StyleProp<TextStyle>
  onPress?: () => void
  testID?: string
  style?: StyleProp<ViewStyle>
}

export function RightLabelButton({label, disabled, labelStyle, onPress, testID, style}: RightLabelButtonProps) {
  return (
    <Touchable
      onPress={() => onPress?.()}
      disabled={disabled}
      testID={testID}
      hitSlop={8}
      style={[style, styles.button]}
    >
      <Text maxFontSizeMultiplier={BAR_TEXT_GROWTH} numberOfLines={1} style={[typography.BodyLight, labelStyle]}>
        {label}
      </Text>
    </Touchable>
  )
}

const styles = StyleSheet.create({
  button: {flex: 1, justifyContent: 'center', alignItems: 'flex-end'},
})
