import {StyleSheet, View} from 'react-native'
import {Divider} from '@/Component/lists/Divider'
import {Shimmer} from '@/Component/waiting/Shimmer'
import {useLoadingProps} from '@/Component/waiting/useLoadingProps'

const ROWS = [1, 2, 3, 4, 5, 6, 7]

/** Placeholder for the rows of a detail screen while it loads. */
export const CardSkeleton = () => (
  <View {...useLoadingProps()} aria-busy>
    {ROWS.map(row => (
      <View key={row}>
        <ContentSkeleton />
        <Divider />
      </View>
    ))}
  </View>
)

const ContentSkeleton = () => (
  <View style={styles.row}>
    <Shimmer style={styles.title} />
    <Shimmer style={styles.content} />
  </View>
)

const styles = StyleSheet.create({
  row: {paddingVertical: 16},
  title: {width: 60, height: 18, borderRadius: 20},
  content: {width: 120, height: 22, borderRadius: 20, marginTop: 4},
})
