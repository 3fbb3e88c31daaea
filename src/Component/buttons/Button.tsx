import {isValidElement} from 'react'
import {type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle} from 'react-native'
import {Gradient} from '@/platform/gradient'
import type {Displayable} from '../displayable'
import {getTestID} from '../testIds'
import {EllipsisLoading} from '../waiting/EllipsisLoading'
import {type IconSource, IconSlot} from './IconSlot'
import {Touchable} from './Touchable'
import {hitSlopFor} from './usePressable'
import {BAR_TEXT_GROWTH, colorTokens, gradientColor, type GradientRecord, primaryColor, typography} from '../tokens'

export interface ButtonProps {
  label?: Displayable | null
  onPress?: () => void
  size?: 'normal' | 'medium' | 'small' | 'tiny'
  color?: 'primary' | 'secondary' | 'appColor' | 'white' | 'grey'
  /** "contained" looks like "solid" without its gradient. */
  variant?: 'solid' | 'outlined' | 'contained'
  radiusType?: 'circle' | 'square'
  disabled?: boolean
  /** Shows dots instead of the label. Pass `disabled` as well where a second press would do harm. */
  loading?: boolean
  leftIcon?: IconSource
  rightIcon?: IconSource
  leftIconStyle?: StyleProp<ViewStyle>
  customGradientColor?: GradientRecord
  customLabelColor?: string
  /** With "transparent", images keep their own colours and SVG icons take the label's colour. */
  customIconColor?: string
  customIconSize?: number
  customFontStyle?: StyleProp<TextStyle>
  containerStyle?: StyleProp<ViewStyle>
  customButtonContainerStyle?: StyleProp<ViewStyle>
  /** Dims while pressed. */
  feedback?: boolean
  testID?: string
  'aria-label'?: string
}

export function Button(props: ButtonProps) {
  const {
    label,
    onPress,
    size = 'normal',
    color = 'primary',
    variant = 'solid',
    disabled = false,
    loading = false,
  } = props
  const {leftIcon, rightIcon, customIconColor, customIconSize = 16, customGradientColor} = props
  const colors = colorsOf(color, variant, disabled)
  const radius = props.radiusType === 'square' ? squareRadius[size] : circleRadius[size]
  const gradient =
    variant === 'solid' && !disabled && (customGradientColor ?? (color === 'primary' && gradientColor.gradientVako))

  const bodyStyle = [
    styles.body,
    {borderRadius: radius},
    sizes[size],
    variant === 'outlined' && [styles.outlined, color === 'appColor' && !disabled && {borderColor: primaryColor}],
    !gradient && {backgroundColor: colors.background},
    props.customButtonContainerStyle,
  ]
  // Without `customIconColor`, images are tinted like the label and SVG icons keep their own colour.
  const imageColor = customIconColor === 'transparent' ? undefined : (customIconColor ?? colors.content)
  const svgColor = customIconColor === 'transparent' ? colors.content : customIconColor
  const iconColor = (icon: IconSource) => (isValidElement(icon) ? svgColor : imageColor)
  const content = (
    <>
      <View style={[styles.row, loading && styles.hidden]}>
        {leftIcon && (
          <IconSlot
            icon={leftIcon}
            size={customIconSize}
            color={iconColor(leftIcon)}
            style={[!!label && styles.leftIcon, props.leftIconStyle]}
          />
        )}
        {!!label && (
          <Text
            maxFontSizeMultiplier={size === 'tiny' ? BAR_TEXT_GROWTH : undefined}
            numberOfLines={2}
            style={[
              fonts[size],
              styles.label,
              props.customFontStyle,
              {color: props.customLabelColor ?? colors.content},
            ]}
          >
            {label}
          </Text>
        )}
        {rightIcon && (
          <IconSlot icon={rightIcon} size={customIconSize} color={iconColor(rightIcon)} style={styles.rightIcon} />
        )}
      </View>
      {loading && (
        <View style={styles.loading}>
          <EllipsisLoading color={colors.content} isInButton />
        </View>
      )}
    </>
  )
  const body = gradient ? (
    <Gradient {...gradient} style={bodyStyle}>
      {content}
    </Gradient>
  ) : (
    <View style={bodyStyle}>{content}</View>
  )

  if (!onPress)
    return (
      <View style={props.containerStyle} {...getTestID(props.testID)}>
        {body}
      </View>
    )
  return (
    <Touchable
      onPress={onPress}
      disabled={disabled}
      hitSlop={hitSlops[size]}
      isWithoutFeedback={!props.feedback}
      testID={props.testID}
      aria-label={props['aria-label']}
      aria-busy={loading}
      style={[{borderRadius: radius}, props.containerStyle]}
    >
      {body}
    </Touchable>
  )
}

function colorsOf(color: ButtonProps['color'], variant: ButtonProps['variant'], disabled: boolean) {
  if (disabled) return {background: colorTokens.grey20, content: colorTokens.white}
  if (variant === 'outlined')
    return {background: colorTokens.white, content: color === 'appColor' ? primaryColor : colorTokens.black}
  if (color === 'appColor') return {background: primaryColor, content: colorTokens.white}
  if (color === 'white') return {background: colorTokens.white, content: colorTokens.grey}
  if (color === 'secondary' || color === 'grey') return {background: colorTokens.grey5, content: primaryColor}
  return {background: colorTokens.grey5, content: colorTokens.white}
}

const circleRadius = {normal: 25, medium: 25, small: 20, tiny: 15}
const squareRadius = {normal: 25, medium: 25, small: 8, tiny: 8}
const sizes = {
  normal: null,
  medium: {minHeight: 48},
  small: {paddingVertical: 8},
  tiny: {paddingVertical: 6, paddingHorizontal: 12},
}
const hitSlops = {normal: undefined, medium: undefined, small: hitSlopFor(38), tiny: hitSlopFor(30)}
const fonts = {normal: typography.Large, medium: typography.Small, small: typography.BodyBold, tiny: typography.Small}

const styles = StyleSheet.create({
  body: {paddingHorizontal: 16, paddingVertical: 12, alignItems: 'center', justifyContent: 'center'},
  outlined: {borderWidth: 1, borderColor: colorTokens.grey10},
  row: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center', maxWidth: '100%'},
  hidden: {opacity: 0},
  label: {flexShrink: 1, textAlign: 'center'},
  leftIcon: {marginRight: 8},
  rightIcon: {marginLeft: 8},
  loading: {...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center'},
})
