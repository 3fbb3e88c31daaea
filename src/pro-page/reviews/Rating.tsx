import {StyleSheet, Text, View} from 'react-native'
import type {StyleProp, TextStyle, ViewStyle} from 'react-native'
import {StarFilledSVGIcon} from '@/Component/icons'
import {colorTokens, typography} from '@/Component/tokens'

interface RatingProps {
  rating?: number
  /** How many have rated; shown in brackets. */
  reviewTimes?: number
  starIconSize?: number
  iconColor?: string
  iconStyle?: StyleProp<ViewStyle>
  ratingTextStyle?: StyleProp<TextStyle>
  textStyle?: StyleProp<TextStyle>
}

/** "★ 4.5 (12)", or nothing before the first review. */
export function Rating(props: RatingProps) {
  const {rating, reviewTimes = 0, starIconSize = 16, iconColor = colorTokens.vakoRed} = props
  if (!rating) return null
  return (
    <View style={styles.row}>
      <StarFilledSVGIcon
        width={starIconSize}
        height={starIconSize}
        color={iconColor}
        style={props.iconStyle ?? styles.star}
      />
      <Text style={props.ratingTextStyle ?? styles.rating}>{Number(rating).toFixed(1)}</Text>
      {reviewTimes > 0 && <Text style={[styles.count, props.textStyle]}>({reviewTimes})</Text>}
    </View>
  )
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center'},
  star: {marginRight: 4},
  rating: {...typography.Small, color: colorTokens.vakoRed},
  count: {...typography.SmallLight, color: colorTokens.grey, paddingLeft: 4},
})
