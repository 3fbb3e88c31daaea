import {type ImageSourcePropType, type ImageStyle, type StyleProp, StyleSheet, Text, View} from 'react-native'
import {APP_TYPE} from '@/buildSettings'
import {Gradient} from '@/platform/gradient'
import type {Displayable} from '../displayable'
import {type IconSource, IconSlot} from '../buttons/IconSlot'
import {appColors, colorTokens, gradientColor, typography} from '../tokens'

interface BadgeIcon {
  source: ImageSourcePropType | IconSource
  style?: StyleProp<ImageStyle>
}

interface BadgeProps {
  /** They differ in the consumer app only. */
  type?: 'normal' | 'contained'
  label?: Displayable
  leftIcon?: BadgeIcon
  rightIcon?: BadgeIcon
  /** Struck through after the label. */
  originalPriceLabel?: Displayable
  unit?: Displayable
}

const isConsumerApp = APP_TYPE === 'consumer'

export function Badge({type = 'normal', label, leftIcon, rightIcon, originalPriceLabel, unit}: BadgeProps) {
  const isPale = isConsumerApp && type === 'normal'
  const style = [
    styles.badge,
    {backgroundColor: isPale ? appColors[10] : appColors.main},
    !!leftIcon && {paddingLeft: 4},
    !!rightIcon && {paddingRight: 4},
  ]
  const content = (
    <>
      {leftIcon && <IconSlot icon={leftIcon.source} size={16} style={[{marginRight: 2}, leftIcon.style]} />}
      <Text style={[typography.Tiny, {color: isPale ? appColors.main : colorTokens.white}]}>{label}</Text>
      {rightIcon && <IconSlot icon={rightIcon.source} size={16} style={[{marginLeft: 2}, rightIcon.style]} />}
      {!!originalPriceLabel && <Text style={styles.struck}>{originalPriceLabel}</Text>}
      {!!unit && <Text style={typography.Tiny}>/{unit}</Text>}
    </>
  )
  return isConsumerApp && type === 'contained' ? (
    <Gradient {...gradientColor.gradientVako} style={style}>
      {content}
    </Gradient>
  ) : (
    <View style={style}>{content}</View>
  )
}

const styles = StyleSheet.create({
  badge: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    borderRadius: 20,
    paddingVertical: 3,
    paddingHorizontal: 8,
  },
  struck: {...typography.Tiny, marginLeft: 2, textDecorationLine: 'line-through'},
})
