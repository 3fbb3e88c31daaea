import {StyleSheet, View} from 'react-native'
import {Shimmer} from '@/Component/waiting/Shimmer'
import {useLoadingProps} from '@/Component/waiting/useLoadingProps'
import {colorTokens} from '@/Component/tokens'

/** Placeholder for a heading and one review while the reviews load. */
export const RecordSkeleton = () => (
  <View {...useLoadingProps()} aria-busy style={styles.block}>
    <Shimmer style={styles.title} />
    <View style={styles.card}>
      <View style={styles.reviewer}>
        <Shimmer style={styles.avatar} />
        <Shimmer style={styles.name} />
      </View>
      <Shimmer style={styles.line} />
      <Shimmer style={styles.line} />
      <Shimmer style={[styles.line, styles.short]} />
    </View>
  </View>
)

const styles = StyleSheet.create({
  block: {padding: 16, rowGap: 16},
  title: {width: 121, height: 24, borderRadius: 8},
  card: {padding: 16, rowGap: 8, borderWidth: 1, borderColor: colorTokens.outline, borderRadius: 16},
  reviewer: {flexDirection: 'row', alignItems: 'center', columnGap: 8, marginBottom: 8},
  avatar: {width: 48, height: 48, borderRadius: 24},
  name: {width: 112, height: 24, borderRadius: 8},
  line: {height: 16, borderRadius: 8},
  short: {width: '60%'},
})
