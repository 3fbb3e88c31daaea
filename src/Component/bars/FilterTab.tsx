import type {ReactNode} from 'react'
import {Pressable, type StyleProp, StyleSheet, Text, View, type ViewStyle} from 'react-native'
import type {Displayable} from '../displayable'
import {CachedImage} from '../pictures/CachedImage'
import {DownSVGIcon} from '../icons'
import {type IconSource, IconSlot} from '../buttons/IconSlot'
import {throttle, useLimitedPress} from '../buttons/pressLimits'
import {appColors, colorTokens, isAndroid, shadow, typography} from '../tokens'

interface FilterTabProps {
  label?: Displayable
  icon?: IconSource
  /** Shown instead of `icon`. */
  iconComponent?: ReactNode
  /** URL of a round picture. */
  avatar?: string | null
  showDownArrow?: boolean
  selected?: boolean
  disabled?: boolean
  /** As wide as its content. */
  fitContent?: boolean
  containerStyle?: StyleProp<ViewStyle>
  onPress?: () => void
  testID?: string
}

export function FilterTab({
  label,
  icon,
  iconComponent,
  avatar,
  showDownArrow = false,
  selected = false,
  disabled = false,
  fitContent = false,
  containerStyle,
  onPress,
  testID,
}: FilterTabProps) {
  const press = useLimitedPress(onPress, throttle, 0)
  const tint = disabled ? colorTokens.grey20 : colorTokens.black
  const hasPicture = !!(iconComponent || icon || avatar)
  return (
    <Pressable role="button" onPress={press} disabled={disabled} testID={testID}>
      <View style={[styles.chip, fitContent && styles.fit, containerStyle, selected && !disabled && styles.selected]}>
        {iconComponent || (icon ? <IconSlot icon={icon} size={16} color={tint} /> : null)}
        {avatar ? <CachedImage source={{uri: avatar}} style={[styles.avatar, disabled && {tintColor: tint}]} /> : null}
        {/* Does not grow with the phone's text size: tabs share a row, and a truncated label would be unclear. */}
        <Text
          maxFontSizeMultiplier={1}
          numberOfLines={1}
          style={[
            styles.label,
            fitContent && styles.fitLabel,
            hasPicture && styles.afterPicture,
            showDownArrow && styles.beforeArrow,
            {color: tint},
          ]}
        >
          {label}
        </Text>
        {showDownArrow && <DownSVGIcon width={16} height={16} color={tint} />}
      </View>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    height: 46,
    borderRadius: 25,
    paddingLeft: 12,
    paddingRight: 14,
    backgroundColor: colorTokens.white,
    ...shadow.buttonShadow,
    ...(isAndroid ? {elevation: 3} : {borderWidth: 1, borderColor: 'transparent'}),
  },
  fit: {alignSelf: 'flex-start'},
  selected: {backgroundColor: appColors[5], borderColor: appColors[15]},
  avatar: {width: 16, height: 16, borderRadius: 8},
  label: {...typography.BodyRegular, flex: 1},
  fitLabel: {flexGrow: 0, flexShrink: 1, flexBasis: 'auto'},
  afterPicture: {marginLeft: 4},
  beforeArrow: {marginRight: 4},
})
