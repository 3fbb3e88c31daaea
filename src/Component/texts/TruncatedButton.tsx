import {type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle} from 'react-native'
import type {Displayable} from '../displayable'
import {Touchable} from '../buttons/Touchable'
import {DownSVGIcon, UpSVGIcon} from '../icons'
import {colorTokens, typography} from '../tokens'

export interface TruncatedButtonProps {
  truncated?: boolean
  showMoreText?: Displayable
  showLessText?: Displayable
  onPress?: () => void
  showIcon?: boolean
  iconPosition?: 'left' | 'right'
  iconColor?: string
  containerStyle?: StyleProp<ViewStyle>
  buttonLabelStyle?: StyleProp<TextStyle>
}

/** Expands and collapses long content. */
export function TruncatedButton({
  truncated = false,
  showMoreText,
  showLessText,
  onPress,
  showIcon = true,
  iconPosition = 'right',
  iconColor = colorTokens.grey,
  containerStyle,
  buttonLabelStyle,
}: TruncatedButtonProps) {
  const Chevron = truncated ? DownSVGIcon : UpSVGIcon
  const icon = showIcon && <Chevron width={18} height={18} color={iconColor} />
  return (
    <View style={[styles.container, containerStyle]}>
      <Touchable onPress={onPress} aria-expanded={!truncated} hitSlop={8} style={styles.row}>
        {iconPosition === 'left' && icon}
        <Text style={[styles.label, buttonLabelStyle]}>{truncated ? showMoreText : showLessText}</Text>
        {iconPosition === 'right' && icon}
      </Touchable>
    </View>
  )
}

const styles = StyleSheet.create({
  container: {alignItems: 'center'},
  row: {flexDirection: 'row', alignItems: 'center', columnGap: 8, paddingVertical: 8},
  label: {...typography.SmallLight, color: colorTokens.grey},
})
