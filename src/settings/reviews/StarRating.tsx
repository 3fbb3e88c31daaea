import {StyleSheet, View} from 'react-native'
import {LegacyTouchable} from '@/Component/buttons/LegacyTouchable'
import {StarFilledSVGIcon} from '@/Component/icons'
import {colorTokens, legacyColors} from '@/Component/tokens'

interface StarRatingProps {
  rate?: number
  maxRate?: number
  size?: number
  /** Colour of the filled stars. */
  active?: string
  nonActive?: string
  /** Gets the number of the pressed star. */
  toggle?: (star: number) => void
}

/** Lights whole stars only: 4.5 lights four. */
export function StarRating({rate = 0, maxRate = 5, size = 24, toggle, ...colors}: StarRatingProps) {
  const {active = legacyColors.topaz, nonActive = colorTokens.grey10} = colors
  const stars = Array.from({length: maxRate}, (_, index) => index + 1)
  const renderStar = (star: number) => (
    <StarFilledSVGIcon key={star} color={rate >= star ? active : nonActive} height={size} width={size} />
  )
  return (
    <View accessible={!toggle} aria-label={`${rate}/${maxRate}`} role={toggle ? undefined : 'img'} style={styles.row}>
      {stars.map(star =>
        toggle ? (
          <LegacyTouchable key={star} activeOpacity={0.7} aria-label={String(star)} onPress={() => toggle(star)}>
            {renderStar(star)}
          </LegacyTouchable>
        ) : (
          renderStar(star)
        ),
      )}
    </View>
  )
}

const styles = StyleSheet.create({row: {flexDirection: 'row', columnGap: 2}})
