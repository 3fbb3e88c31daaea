import {useEffect, useEffectEvent} from 'react'
import {FormattedMessage} from 'react-intl'
import {StyleSheet, Text, View} from 'react-native'
import {FlashList} from '@/Component/lists/FlashList'
import {colorTokens, typography} from '@/Component/tokens'
import {useAppDispatch, useAppSelector} from '@/core'
import type {ScreenProps} from '@/core'
import {getLocaleDisplay} from '@/intl'
import {clock} from '@/platform/clock'
import {fetchSupplierReview} from './actions'
import {PackageReviewItem} from './PackageReviewItem'
import {StarRating} from './StarRating'

interface ReviewSummaryParams {
  supplierId?: string
  profileId?: string
  /** The pro's name, shown as the title. */
  name?: string
}

/** What customers say of one pro. */
export function ReviewSummary({route}: ScreenProps<ReviewSummaryParams>) {
  const {supplierId, profileId} = route.params ?? {}
  const dispatch = useAppDispatch()
  const locale = useAppSelector(getLocaleDisplay)
  const isFetching = useAppSelector(state => state.review.isFetchingSupplierReviews)
  const {rate, reviewTimes = 0, reviews} = useAppSelector(state => state.review.supplierReviews)

  const fetchReviews = () => void dispatch(fetchSupplierReview(supplierId, null, profileId))
  const load = useEffectEvent(() => {
    if (supplierId || profileId) fetchReviews()
  })
  useEffect(() => clock.afterInteractions(() => load()), [])

  const header = (
    <View style={styles.header}>
      <StarRating rate={rate} size={24} />
      <Text style={typography.BodyLight}>
        {reviewTimes === 1 ? (
          <FormattedMessage
            id="review.reviewSummary.oneReview"
            defaultMessage="{reviewTimes} 個評價"
            values={{reviewTimes}}
          />
        ) : (
          <FormattedMessage
            id="review.reviewSummary.reviews"
            defaultMessage="{reviewTimes} 個評價"
            values={{reviewTimes}}
          />
        )}
      </Text>
    </View>
  )
  return (
    <View style={styles.screen}>
      <FlashList
        data={reviews ?? []}
        keyExtractor={(_, index) => String(index)}
        ListHeaderComponent={header}
        onRefresh={fetchReviews}
        refreshing={isFetching}
        renderItem={({item}) => <PackageReviewItem locale={locale} reviewItem={item} />}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: colorTokens.white},
  header: {alignItems: 'center', rowGap: 8, paddingVertical: 24},
})
