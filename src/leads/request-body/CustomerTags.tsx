import {StyleSheet, Text, View} from 'react-native'
import {colorTokens, typography} from '@/Component/tokens'
import {CachedPicture} from '@/platform/image'
import type {ProjectDetail} from '../requests'

/** What the marketplace knows about a customer, such as that the phone number is verified. */
export function CustomerTags({tags}: Pick<ProjectDetail, 'tags'>) {
  if (!Array.isArray(tags) || tags.length === 0) return null
  return (
    <View style={styles.row}>
      {tags.map(({tip, icon}) => (
        <View key={tip} style={styles.tag}>
          {icon ? <CachedPicture source={{uri: icon}} style={styles.icon} resizeMode="contain" /> : null}
          <Text style={styles.tip}>{tip}</Text>
        </View>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginTop: 8},
  tag: {
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: 4,
    paddingHorizontal: 8,
    paddingVertical: 4,
    borderRadius: 12,
    backgroundColor: colorTokens.white,
  },
  icon: {width: 16, height: 16},
  tip: {...typography.Tiny},
})
