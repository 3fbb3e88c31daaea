import {ScrollView, StyleSheet, Text, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {Button} from '@/Component/buttons/Button'
import {StarFilledSVGIcon} from '@/Component/icons'
import {colorTokens, typography} from '@/Component/tokens'
import {TryAgain} from '@/Component/waiting/TryAgain'
import {UniversalTracker} from '@/core'
import type {ProfileId} from '@/profile'
import {useFirstReviews} from '../queries'
import type {ReviewListData} from '../requests'
import {SectionHeader} from '../sections/SectionHeader'
import {openReviewList} from './openReviewList'
import type {TrackingParams} from './openReviewList'
import {RecordSkeleton} from './RecordSkeleton'
import {ReviewCard} from './ReviewCard'
import {reviewMessages} from './texts'

interface ReviewSectionProps {
  profileId: ProfileId
  mpTrackParams?: TrackingParams
}

const MAX_CARDS = 5
/** The button to the full list shows if there are more reviews than this. */
const VIEW_ALL_ABOVE = 3

/** The reviews of a home carer, side by side. */
export function ReviewSection({profileId, mpTrackParams = {}}: ReviewSectionProps) {
  const {data, isLoading, error, refetch} = useFirstReviews({profileId}, MAX_CARDS)
  if (isLoading) return <RecordSkeleton />
  const {reviews, totalCount = 0} = data
  const title = (
    <View style={styles.title}>
      <SectionHeader title={<FormattedMessage {...reviewMessages.allReviewHeader} />} />
    </View>
  )
  if (!reviews?.length) {
    return (
      error && (
        <View style={styles.block}>
          {title}
          <TryAgain isBelowRows error={error} onPress={() => void refetch()} />
        </View>
      )
    )
  }

  const viewAll = () => {
    UniversalTracker.mpEventTrack('Review Page Viewed', mpTrackParams)
    openReviewList({type: 'store', profileId, mpTrackParams})
  }
  return (
    <View style={styles.block}>
      {title}
      <SectionRating {...data} />
      <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.strip}>
        {reviews.slice(0, MAX_CARDS).map(review => (
          <ReviewCard key={review.id} review={review} onReadMorePress={viewAll} />
        ))}
      </ScrollView>
      {totalCount > VIEW_ALL_ABOVE && (
        <Button
          color="secondary"
          size="small"
          radiusType="square"
          label={<FormattedMessage {...reviewMessages.viewTotalReview} values={{total: totalCount}} />}
          containerStyle={styles.viewAll}
          onPress={viewAll}
        />
      )}
    </View>
  )
}

const SectionRating = ({rate = 0, reviewTimes = 0}: ReviewListData) => (
  <View style={styles.rating}>
    <Text style={styles.rate}>{rate.toFixed(1)}</Text>
    <View style={styles.count}>
      <StarFilledSVGIcon width={16} height={16} color={colorTokens.vakoRed} />
      <Text style={styles.countText}>
        <FormattedMessage {...reviewMessages.reviewTimes} values={{total: reviewTimes}} />
      </Text>
    </View>
  </View>
)

const styles = StyleSheet.create({
  block: {paddingVertical: 16},
  title: {paddingHorizontal: 16},
  rating: {paddingHorizontal: 16, marginBottom: 16},
  rate: {...typography.HeadlineS, fontSize: 48, lineHeight: 52},
  count: {flexDirection: 'row', alignItems: 'center', columnGap: 4, marginTop: 4},
  countText: {...typography.SmallLight, color: colorTokens.grey},
  strip: {paddingHorizontal: 16, columnGap: 16},
  viewAll: {marginTop: 14, marginHorizontal: 16},
})
