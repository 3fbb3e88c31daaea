import {type StyleProp, StyleSheet, Text, type ViewStyle} from 'react-native'
import type {Displayable} from '../displayable'
import {Touchable} from './Touchable'
import {type IconSource, IconSlot} from './IconSlot'
import {appColors, colorTokens, inputStyles, typography} from '../tokens'

interface BaseButtonProps {
  label?: Displayable
  leftIcon?: IconSource
  /** Shown instead of `rightText`. */
  rightIcon?: IconSource
  rightIconColor?: string
  rightText?: Displayable
  disabled?: boolean
  testID?: string
  onPress?: () => void
  style?: StyleProp<ViewStyle>
}

/** A full-width option in a bottom sheet. */
export function BaseButton({
  label,
  leftIcon,
  rightIcon,
  rightIconColor = appColors.main,
  rightText,
  disabled = false,
  testID,
  onPress,
  style,
}: BaseButtonProps) {
  return (
    <Touchable
      role="button"
      aria-disabled={disabled}
      onPress={onPress}
      disabled={disabled}
      testID={testID}
      style={[inputStyles.optionItemContainer, styles.row, style]}
    >
      {leftIcon ? <IconSlot icon={leftIcon} size={20} color={appColors.main} /> : null}
      <Text style={[styles.label, leftIcon ? styles.afterIcon : null, disabled && styles.disabled]}>{label}</Text>
      {rightIcon ? (
        <IconSlot icon={rightIcon} size={20} color={rightIconColor} />
      ) : rightText ? (
        <Text style={styles.rightText}>{rightText}</Text>
      ) : null}
    </Touchable>
  )
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center'},
  label: {...typography.BodyRegular, flex: 1},
  afterIcon: {marginLeft: 8},
  disabled: {color: colorTokens.grey},
  rightText: {...typography.BodyLight, color: colorTokens.grey},
})
