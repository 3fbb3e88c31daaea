import {memo} from 'react'
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native'
import {Gradient} from '@/platform/gradient'
import {useCommonLabel} from '../displayable'
import {CrossSVGIcon, LeftSVGIcon} from '../icons'
import {type IconSource, IconSlot} from './IconSlot'
import {Touchable} from './Touchable'
import {hitSlopFor} from './usePressable'
import {appColors, colorTokens, gradientColor, isAndroid, shadow} from '../tokens'

export interface IconDiscProps {
  size?: 'normal' | 'small' | number
  /** No background for null or an unknown name. */
  color?: 'primary' | 'secondary' | 'white' | 'transparent' | (string & {}) | null
  icon?: 'close' | 'back' | IconSource
  /** A key of `namedColors` or any colour value. */
  iconColor?: string
  noShadow?: boolean
  selected?: boolean
}
interface IconButtonProps extends IconDiscProps {
  onPress?: () => void
  disabled?: boolean
  customContainerStyle?: StyleProp<ViewStyle>
  testID?: string
  /** Name for screen readers. The close and back icons have one already. */
  'aria-label'?: string
}

const namedColors: Record<string, string> = {
  white: colorTokens.white,
  black: colorTokens.black,
  primary: colorTokens.vakoRed,
  secondary: colorTokens.vakoGreen,
}
const namedFills: Record<string, {fill: string; icon: string}> = {
  primary: {fill: colorTokens.vakoRed, icon: colorTokens.white},
  secondary: {fill: colorTokens.grey5, icon: colorTokens.vakoRed},
  white: {fill: colorTokens.white, icon: colorTokens.vakoRed},
  transparent: {fill: 'transparent', icon: 'transparent'},
}

const sideOf = (size: IconDiscProps['size'] = 'normal') => (size === 'normal' ? 48 : size === 'small' ? 28 : size)

/** The round button without its press handling, for a larger area that is pressable as a whole. */
export function IconDisc({
  size = 'normal',
  color = 'primary',
  icon,
  iconColor,
  noShadow = false,
  selected = false,
}: IconDiscProps) {
  const side = sideOf(size)
  const colors = color ? namedFills[color] : undefined
  const tint = iconColor ? (namedColors[iconColor] ?? iconColor) : colors?.icon
  const style = [
    styles.disc,
    {width: side, height: side, borderRadius: side / 2, backgroundColor: selected ? appColors[5] : colors?.fill},
    color === 'white' && !noShadow && [shadow.buttonShadow, isAndroid && styles.low],
  ]
  const source = icon === 'close' ? <CrossSVGIcon /> : icon === 'back' ? <LeftSVGIcon /> : icon
  const content = source && <IconSlot icon={source as IconSource} size={size === 'small' ? 16 : 20} color={tint} />
  return color === 'primary' && !selected ? (
    <Gradient {...gradientColor.gradientVako} style={style}>
      {content}
    </Gradient>
  ) : (
    <View style={style}>{content}</View>
  )
}

export const IconButton = memo(function IconButton({
  onPress,
  disabled,
  customContainerStyle,
  testID,
  ...disc
}: IconButtonProps) {
  const commonLabel = useCommonLabel()
  const defaultLabel = disc.icon === 'close' || disc.icon === 'back' ? commonLabel(disc.icon) : undefined
  return (
    <Touchable
      // Without a handler it would not be a button to screen readers.
      onPress={onPress ?? (() => {})}
      disabled={disabled}
      testID={testID}
      aria-label={disc['aria-label'] ?? defaultLabel}
      hitSlop={hitSlopFor(sideOf(disc.size))}
      style={[styles.touch, customContainerStyle]}
    >
      <IconDisc {...disc} />
    </Touchable>
  )
})

const styles = StyleSheet.create({
  touch: {alignSelf: 'flex-start'},
  disc: {alignItems: 'center', justifyContent: 'center'},
  low: {elevation: 3},
})
