import {memo} from 'react'
import {StyleSheet, View} from 'react-native'
import {ContentSkeleton} from './ContentSkeleton'
import {Shimmer} from './Shimmer'
import {colorTokens, isAndroid, shadow} from '../tokens'
import {useLoadingProps} from './useLoadingProps'

/** Placeholder for three cards, while a list loads its first page. */
export const CardSkeleton = memo(function CardSkeleton() {
  return (
    <View {...useLoadingProps()} aria-busy>
      <Card />
      <Card />
      <Card />
    </View>
  )
})

function Card() {
  return (
    <View style={styles.card}>
      <View style={styles.top}>
        <Shimmer style={styles.cover} />
        <View style={styles.texts}>
          <ContentSkeleton />
          <ContentSkeleton />
          <View style={styles.half}>
            <ContentSkeleton noMarginBottom />
          </View>
        </View>
        <View style={styles.side}>
          <ContentSkeleton />
        </View>
      </View>
      <View style={styles.bottom}>
        <View style={styles.person}>
          <ContentSkeleton />
          <ContentSkeleton noMarginBottom />
        </View>
        <Shimmer style={styles.pill} />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  card: {
    backgroundColor: colorTokens.white,
    borderRadius: 16,
    borderWidth: 1,
    borderColor: colorTokens.grey10,
    marginBottom: 16,
    ...shadow.buttonShadow,
    ...(isAndroid && {elevation: 2}),
  },
  top: {flexDirection: 'row', padding: 16},
  cover: {width: 60, height: 34, borderRadius: 4},
  texts: {flex: 1, marginHorizontal: 12},
  half: {width: '50%'},
  side: {width: 87},
  bottom: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    alignItems: 'center',
    padding: 16,
    backgroundColor: colorTokens.grey5,
    borderBottomLeftRadius: 16,
    borderBottomRightRadius: 16,
  },
  person: {width: 135},
  pill: {width: 92, height: 30, borderRadius: 20},
})
