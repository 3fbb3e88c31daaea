import type {ReactNode} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import type {StyleProp, ViewStyle} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {Button} from '@/Component/buttons/Button'
import {appColors, colorTokens, gradientColor, typography} from '@/Component/tokens'
import {TryAgain} from '@/Component/waiting/TryAgain'
import {UniversalTracker} from '@/core'
import {Gradient} from '@/platform/gradient'
import {useFirstReviews} from '../queries'
import type {ReviewSource} from '../requests'
import {openReviewList} from './openReviewList'
import type {TrackingParams} from './openReviewList'
import {RatingIcon} from './RatingIcon'
import type {RateType} from './RatingIcon'
import {RecordSkeleton} from './RecordSkeleton'
import {ReviewCardV2} from './ReviewCardV2'
import {reviewMessages} from './texts'
import {TotalRatingLabel} from './TotalRatingLabel'

interface ReviewSectionProps extends ReviewSource {
  rateType?: RateType
  /** Replaces the default header, which has a title and the number of reviews. */
  headerComponent?: ReactNode
  customRateSectionContainer?: StyleProp<ViewStyle>
  mpTrackParams?: TrackingParams
  /** Runs instead of opening the list of all reviews. */
  onViewMoreClick?: () => void
}

const MAX_CARDS = 3

/** The average rating, the first reviews and a button to all of them. */
export function ReviewSectionV2(props: ReviewSectionProps) {
  const {profileId, categoryId, rateType = 'generic', headerComponent, mpTrackParams, onViewMoreClick} = props
  const {data, isLoading, error, refetch} = useFirstReviews({profileId, categoryId}, MAX_CARDS)
  if (isLoading) return <RecordSkeleton />
  const {rate, reviewTimes: total = 0} = data
  const header = headerComponent ?? (
    <View style={styles.header}>
      <Text role="heading" style={typography.BodyBold}>
        <FormattedMessage {...reviewMessages.allReviewHeader} />
      </Text>
      {total > 0 && (
        <Text style={styles.total}>
          <FormattedMessage {...reviewMessages.reviewTimes} values={{total}} />
        </Text>
      )}
    </View>
  )
  const reviews = data.reviews?.slice(0, MAX_CARDS) ?? []
  if (!reviews.length) {
    return (
      error && (
        <View>
          {header}
          <TryAgain isBelowRows error={error} onPress={() => void refetch()} />
        </View>
      )
    )
  }

  const viewMore = (position: string) => {
    UniversalTracker.mpEventTrack('Review Click', {...mpTrackParams, position})
    if (onViewMoreClick) onViewMoreClick()
    else openReviewList({...(categoryId ? {type: 'db', categoryId} : {type: 'store', profileId}), mpTrackParams})
  }
  const isProfilePage = rateType === 'ppl'
  return (
    <View>
      {header}
      <View style={[styles.rate, props.customRateSectionContainer]}>
        <TotalRatingLabel rate={rate} suffix={isProfilePage && total > 0 ? `(${total})` : undefined} />
        <RatingIcon rate={rate} size={32} type={rateType} />
      </View>
      <View style={styles.cards}>
        {reviews.map((review, index) => {
          const isCut = total > 1 && index === reviews.length - 1
          return (
            <View key={review.id} style={isCut && styles.cut}>
              <ReviewCardV2 review={review} onReadMorePress={() => viewMore('View More')} />
              {isCut && <Gradient {...gradientColor.whiteFade} style={styles.fade} />}
            </View>
          )
        })}
      </View>
      {total > 0 && (
        <Button
          size="small"
          color={isProfilePage ? 'white' : 'secondary'}
          variant={isProfilePage ? 'outlined' : 'solid'}
          customLabelColor={isProfilePage ? colorTokens.black : appColors.main}
          label={<FormattedMessage {...reviewMessages.viewTotalReview} values={{total}} />}
          containerStyle={styles.viewAll}
          onPress={() => viewMore('View All View')}
        />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 16,
    paddingTop: 16,
  },
  total: {...typography.SmallLight, color: colorTokens.grey},
  rate: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'flex-end', columnGap: 16, padding: 16},
  cards: {rowGap: 16, paddingHorizontal: 16},
  /** Cuts off the last card, to hint at more reviews. */
  cut: {height: 90, overflow: 'hidden'},
  fade: {...StyleSheet.absoluteFill, pointerEvents: 'none'},
  viewAll: {marginHorizontal: 16, marginTop: 8},
})
