import {memo} from 'react'
import {StyleSheet, View} from 'react-native'
import {colorTokens} from '@/Component/tokens'

interface CarouselPaginationProps {
  dotsLength: number
  activeDotIndex: number
}

/** The dots that mark the current page of a carousel. */
export const CarouselPagination = memo(function CarouselPagination({
  dotsLength,
  activeDotIndex,
}: CarouselPaginationProps) {
  if (dotsLength < 2) return null
  return (
    <View style={styles.row}>
      {Array.from({length: dotsLength}, (_, index) => (
        <View key={index} style={[styles.dot, index === activeDotIndex && styles.active]} />
      ))}
    </View>
  )
})

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', columnGap: 4},
  dot: {width: 5, height: 5, borderRadius: 2.5, backgroundColor: colorTokens.white},
  active: {backgroundColor: colorTokens.vakoRed},
})
