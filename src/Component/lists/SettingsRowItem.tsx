import {type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle} from 'react-native'
import type {Displayable} from '../displayable'
import {Touchable} from '../buttons/Touchable'
import {RightSVGIcon} from '../icons'
import {type IconSource, IconSlot} from '../buttons/IconSlot'
import {colorTokens, colorsV1, typography} from '../tokens'

export interface SettingsRowItemProps {
  onPress?: () => void
  disabled?: boolean
  leftIcon?: IconSource
  leftText?: Displayable
  leftTextStyle?: StyleProp<TextStyle>
  rightIcon?: IconSource
  rightText?: Displayable
  /** Shows an arrow at the end of the row. */
  farRightIcon?: boolean
  /** The line gets its colour from the caller's style. */
  topBorder?: boolean
  bottomBorder?: boolean
  touchableStyle?: StyleProp<ViewStyle>
  /** Replaces the row's default style. */
  rowStyle?: StyleProp<ViewStyle>
  customStyle?: StyleProp<ViewStyle>
  testID?: string
}

export function SettingsRowItem({
  onPress,
  disabled = false,
  leftIcon,
  leftText,
  leftTextStyle,
  rightIcon,
  rightText,
  farRightIcon = false,
  topBorder = false,
  bottomBorder = false,
  touchableStyle,
  rowStyle,
  customStyle,
  testID,
}: SettingsRowItemProps) {
  return (
    <Touchable
      role="button"
      aria-disabled={disabled}
      disabled={disabled}
      onPress={onPress}
      testID={testID}
      style={[styles.touchable, touchableStyle]}
    >
      <View
        style={[
          rowStyle ?? styles.row,
          topBorder && styles.topBorder,
          bottomBorder && styles.bottomBorder,
          customStyle,
        ]}
      >
        <View style={styles.left}>
          {leftIcon ? (
            <View style={styles.leftIcon}>
              <IconSlot icon={leftIcon} size={24} color={colorsV1.greyText} />
            </View>
          ) : null}
          <Text style={[styles.leftText, leftTextStyle, disabled && styles.disabled]}>{leftText}</Text>
        </View>
        <View style={styles.right}>
          {rightIcon ? <IconSlot icon={rightIcon} size={16} color={colorsV1.primarySupplierColor} /> : null}
          {rightText ? (
            <Text numberOfLines={1} style={[styles.rightText, disabled && styles.disabled]}>
              {rightText}
            </Text>
          ) : null}
          {farRightIcon && (
            <View style={styles.arrow}>
              <RightSVGIcon
                width={24}
                height={24}
                color={rightText ? colorsV1.primarySupplierColor : colorsV1.surfaceBlack}
              />
            </View>
          )}
        </View>
      </View>
    </Touchable>
  )
}

const styles = StyleSheet.create({
  touchable: {backgroundColor: colorTokens.white},
  row: {
    minHeight: 48,
    width: '100%',
    paddingHorizontal: 16,
    paddingVertical: 4,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  topBorder: {borderTopWidth: 1},
  bottomBorder: {borderBottomWidth: 1},
  left: {flexDirection: 'row', alignItems: 'center', flexShrink: 1},
  leftIcon: {marginRight: 10},
  leftText: {...typography.BodyLight, flexShrink: 1},
  right: {flexDirection: 'row', alignItems: 'center', maxWidth: '65%', marginLeft: 8},
  rightText: {...typography.BodyLight, flexShrink: 1},
  arrow: {marginLeft: 16},
  disabled: {color: colorsV1.greyText},
})
