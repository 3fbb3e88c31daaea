import {type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle} from 'react-native'
import type {Displayable} from '../displayable'
import {Touchable} from '../buttons/Touchable'
import {hitSlopFor} from '../buttons/usePressable'
import {colorTokens, typography} from '../tokens'

interface TagProps {
  label?: Displayable
  size?: 'normal' | 'tiny'
  /** Only for tags that can be pressed; the others are always grey. */
  color?: 'primary' | 'grey'
  isActive?: boolean
  onPress?: () => void
  withMargin?: boolean
  containerStyle?: StyleProp<ViewStyle>
  textStyle?: StyleProp<TextStyle>
}

export function Tag({
  label,
  size = 'normal',
  color = 'primary',
  isActive = false,
  onPress,
  withMargin = false,
  containerStyle,
  textStyle,
}: TagProps) {
  const sizeStyle = size === 'tiny' ? styles.tiny : styles.normal
  const font = size === 'tiny' ? typography.Tiny : typography.Small
  if (onPress) {
    const colors = pressableColors[color][isActive ? 'active' : 'idle']
    return (
      // Screen readers announce `aria-pressed` in browsers, and `aria-selected` on phones.
      <Touchable
        aria-pressed={isActive}
        aria-selected={isActive}
        hitSlop={hitSlopFor(size === 'tiny' ? 22 : 34)}
        onPress={onPress}
        style={[
          styles.base,
          sizeStyle,
          {backgroundColor: colors.background, borderColor: colors.border},
          containerStyle,
        ]}
      >
        <Text style={[font, {color: colors.text}, textStyle]}>{label}</Text>
      </Touchable>
    )
  }
  // A single element, because lists contain hundreds of tags.
  const chip = <Text style={[font, styles.base, styles.plain, sizeStyle, containerStyle, textStyle]}>{label}</Text>
  return withMargin ? <View style={styles.margin}>{chip}</View> : chip
}

const pressableColors = {
  primary: {
    active: {background: colorTokens.vakoRed10, border: 'transparent', text: colorTokens.black},
    idle: {background: colorTokens.white, border: colorTokens.grey10, text: colorTokens.black},
  },
  grey: {
    active: {background: colorTokens.white, border: 'transparent', text: colorTokens.black},
    idle: {background: colorTokens.white20, border: 'transparent', text: colorTokens.white},
  },
}

const styles = StyleSheet.create({
  base: {borderRadius: 20, alignItems: 'center', justifyContent: 'center'},
  plain: {backgroundColor: colorTokens.grey5, textAlign: 'center', overflow: 'hidden'},
  normal: {paddingHorizontal: 16, paddingVertical: 8},
  tiny: {paddingHorizontal: 8, paddingVertical: 3},
  margin: {paddingTop: 8, paddingRight: 8},
})
