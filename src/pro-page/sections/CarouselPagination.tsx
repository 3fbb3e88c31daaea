import {memo} from 'react'
import {StyleSheet, View} from 'react-native'
import {colorTokens} from '@/Component/tokens'

interface CarouselPaginationProps {
  dotsLength: number
  activeDotIndex: number
}

/** More would run into what stands beside them; then the row moves along. */
const MOST = 7

/** Which page of a carousel shows. */
export const CarouselPagination = memo(function CarouselPagination({dotsLength, activeDotIndex}: CarouselPaginationProps) {
  if (dotsLength < 2) return null
  const first = Math.max(0, Math.min(activeDotIndex - Math.floor(MOST / 2), dotsLength - MOST))
  const last = Math.min(first + MOST, dotsLength) - 1
  return (
    <View style={styles.row}>
      {Array.from({length: last - first + 1}, (_, place) => first + place).map(index => {
        const goesOn = (index === first && first > 0) || (index === last && last < dotsLength - 1)
        return <View key={index} style={[styles.dot, index === activeDotIndex && styles.active, goesOn && styles.small]} />
      })}
    </View>
  )
})

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', columnGap: 4},
  dot: {width: 5, height: 5, borderRadius: 2.5, backgroundColor: colorTokens.white},
  active: {backgroundColor: colorTokens.vakoRed},
  small: {transform: [{scale: 0.6}]},
})
