import {StyleSheet, Text, View} from 'react-native'
import {Divider} from '@/Component/lists/Divider'
import {ProjectTimeLabel} from '@/Component/texts/ProjectTimeLabel'
import {colorTokens, typography} from '@/Component/tokens'
import type {Review} from './slice'
import {StarRating} from './StarRating'

/** What one customer said, and how long ago. */
export const PackageReviewItem = ({reviewItem, locale}: {reviewItem: Review; locale: string}) => (
  <View style={styles.item}>
    <View style={styles.head}>
      <Text numberOfLines={1} style={styles.name}>
        {reviewItem.reviewerName}
      </Text>
      <ProjectTimeLabel createdTime={reviewItem.created} locale={locale} textStyles={styles.time} />
    </View>
    <StarRating rate={reviewItem.rate} size={18} />
    {!!reviewItem.review && <Text style={typography.BodyLight}>{reviewItem.review}</Text>}
    {!!reviewItem.tags?.length && (
      <View style={styles.tags}>
        {reviewItem.tags.map(tag => (
          <Text key={tag} style={styles.tag}>
            {tag}
          </Text>
        ))}
      </View>
    )}
    <Divider style={styles.line} />
  </View>
)

const styles = StyleSheet.create({
  item: {paddingHorizontal: 16, paddingTop: 16, rowGap: 8},
  head: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', columnGap: 16},
  name: {...typography.BodyBold, flexShrink: 1},
  time: {...typography.SmallLight, color: colorTokens.grey50},
  tags: {flexDirection: 'row', flexWrap: 'wrap', gap: 8},
  tag: {
    ...typography.Tiny,
    color: colorTokens.grey50,
    backgroundColor: colorTokens.grey10,
    borderRadius: 12,
    paddingVertical: 4,
    paddingHorizontal: 10,
    overflow: 'hidden',
  },
  line: {marginTop: 8},
})
