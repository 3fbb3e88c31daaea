import {useId} from 'react'
import type {StyleProp, ViewStyle} from 'react-native'
import {StyleSheet, View} from 'react-native'
import {appColors, colorTokens} from '@/Component/tokens'
import {ClipPath, Defs, LinearGradient, Path, Rect, Stop, Svg} from '@/platform/svg'

/** "ppl" is the profile page, which has yellow stars. */
export type RateType = 'ppl' | 'generic' | (string & {})

interface RatingIconProps {
  rate?: number
  size?: number
  type?: RateType
  containerStyle?: StyleProp<ViewStyle>
}

/** How much of each of the five stars is filled; any fraction of a star counts as half of one. */
const starsOf = (rate = 0): (0 | 0.5 | 1)[] =>
  [1, 2, 3, 4, 5].map(star => (rate >= star ? 1 : rate > star - 1 ? 0.5 : 0))

export const RatingIcon = ({rate, size = 24, type = 'generic', containerStyle}: RatingIconProps) => (
  <View accessible role="img" aria-label={`${rate || 0}/5`} style={[styles.row, containerStyle]}>
    {starsOf(rate).map((part, index) => (
      <Star key={index} part={part} size={size} isYellow={type === 'ppl'} />
    ))}
  </View>
)

const starShape = 'M12 2.8l2.85 5.8 6.4.93-4.63 4.5 1.1 6.37L12 17.4l-5.72 3 1.1-6.37-4.63-4.5 6.4-.93Z'

function Star({part, size, isYellow}: {part: number; size: number; isYellow: boolean}) {
  // Each star defines its own gradient and clip path, since a browser ignores those defined on a hidden screen.
  const id = useId().replace(/\W/g, '')
  const color = isYellow ? `url(#${id}yellow)` : appColors.main
  return (
    <Svg width={size} height={size} viewBox="0 0 24 24" fill="none">
      <Defs>
        <LinearGradient id={`${id}yellow`} x1="0" y1="0" x2="0" y2="1">
          <Stop offset="0" stopColor={colorTokens.vakoYellow2} />
          <Stop offset="1" stopColor={colorTokens.vakoOrange} />
        </LinearGradient>
        <ClipPath id={`${id}part`}>
          <Rect width={24 * part} height={24} />
        </ClipPath>
      </Defs>
      <Path d={starShape} fill={colorTokens.grey10} />
      <Path d={starShape} fill={color} clipPath={`url(#${id}part)`} />
    </Svg>
  )
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', columnGap: 4},
})
