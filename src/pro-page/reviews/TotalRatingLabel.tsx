import type {ReactNode} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {colorTokens, typography} from '@/Component/tokens'
import {reviewMessages} from './texts'

interface TotalRatingLabelProps {
  rate?: number
  /** Shown after "/5" instead of the default label. */
  suffix?: ReactNode
}

/** The average rating in large type: "4.5/5". */
export function TotalRatingLabel({rate, suffix}: TotalRatingLabelProps) {
  if (!rate) return null
  return (
    <View style={styles.row}>
      <Text style={styles.rate}>{Math.round(rate * 10) / 10}</Text>
      <Text style={styles.outOf}>/5</Text>
      <Text style={styles.suffix}>{suffix ?? <FormattedMessage {...reviewMessages.totalRate} />}</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'baseline', height: 40},
  rate: {...typography.Title1, fontSize: 36, lineHeight: 40},
  outOf: typography.Large,
  suffix: {...typography.BodyTitle, color: colorTokens.grey, marginLeft: 4},
})
