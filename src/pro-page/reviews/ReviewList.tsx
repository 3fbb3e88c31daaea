import type {FlashListProps} from '@shopify/flash-list'
import {useEffect, useEffectEvent, useMemo, useState} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {Button} from '@/Component/buttons/Button'
import {IdeaSVGIcon} from '@/Component/icons'
import {FlashList} from '@/Component/lists/FlashList'
import {ListFooter} from '@/Component/lists/ListFooter'
import {EntryLoading} from '@/Component/waiting/EntryLoading'
import {TryAgain} from '@/Component/waiting/TryAgain'
import {colorTokens, typography} from '@/Component/tokens'
import {UniversalTracker} from '@/core'
import type {ErrorRecord} from '@/core'
import {orientation} from '@/platform/orientation'
import type {Review} from '@/profile'
import {useReviewFilterOptions, useReviewPages} from '../queries'
import type {ReviewListData, ReviewSource} from '../requests'
import {FilterSection} from './filter/FilterSection'
import type {FilterControlProps} from './filter/FilterSection'
import {defaultReviewFilter, requestFilterOf, valuesOf} from './filter/reviewFilter'
import type {ReviewFilter} from './filter/reviewFilter'
import {SortFilter} from './filter/SortFilter'
import type {RateType} from './RatingIcon'
import {RatingSection} from './RatingSection'
import {ReviewCardV2} from './ReviewCardV2'
import {reviewMessages} from './texts'

interface ReviewListProps extends ReviewSource {
  /** Shows controls for the sort order and the filters that the back end offers. No screen uses them at present. */
  showFilter?: boolean
  type?: RateType
}

/** All reviews, page by page, below the average rating. The bar with their number sticks to the top. */
export function ReviewList({profileId, categoryId, showFilter = false, type}: ReviewListProps) {
  const [filter, setFilter] = useState(defaultReviewFilter)
  const options = useReviewFilterOptions(profileId, showFilter)
  const pages = useReviewPages({profileId, categoryId}, requestFilterOf(filter))
  const {reviews, info} = pages
  useEffect(() => void orientation.lock('portrait'), [])

  // Keeps the average rating visible while the reviews for another filter load.
  const [firstInfo, setFirstInfo] = useState<ReviewListData>()
  if (info && !firstInfo) setFirstInfo(info)
  const track = (event: string, properties: object = {}) =>
    UniversalTracker.mpEventTrack(event, {
      page_type: 'Consumer Review Page',
      business_model: 'Store',
      occupation_id: (info ?? firstInfo)?.occupation,
      ...properties,
    })
  const trackOpening = useEffectEvent(() => {
    track('Review Sort Click', {sort_value: filter.sort})
    track('Review Filter Click', {filter_value: valuesOf(filter)})
  })
  const hasInfo = Boolean(firstInfo)
  useEffect(() => {
    if (hasInfo) trackOpening()
  }, [hasInfo])

  const sortBy = (next: ReviewFilter) => {
    track('Review Sort Click', {sort_value: next.sort})
    setFilter(next)
  }
  const filterBy = (next: ReviewFilter) => {
    track('Review Filter Click', {filter_value: valuesOf(next)})
    setFilter(next)
  }
  const reset = () => {
    track('Reset All Filters')
    setFilter(defaultReviewFilter)
  }

  const rows = useMemo((): Row[] => ['bar', ...reviews], [reviews])
  if (pages.isPending && !firstInfo) return <EntryLoading fullscreen position="center" />

  const {rate, subRates} = info ?? firstInfo ?? {}
  // The sort order, which is always set, does not count as a filter.
  const isFiltered = Object.keys(requestFilterOf(filter)).length > 1
  const bar: BarProps = {total: info?.totalCount, filter, options, showFilter, sortBy, filterBy}
  return (
    <FlashList
      data={rows}
      extraData={bar}
      renderItem={renderRow}
      keyExtractor={(row, index) => (row === 'bar' ? row : `review-list-${row.id}-${index}`)}
      getItemType={row => (row === 'bar' ? row : 'review')}
      stickyHeaderIndices={stickyBar}
      showsVerticalScrollIndicator={false}
      onEndReached={pages.fetchMore}
      onEndReachedThreshold={0.3}
      maintainVisibleContentPosition={{disabled: true}}
      ListHeaderComponent={rate ? <RatingSection rate={rate} subRates={subRates} type={type} /> : null}
      ListFooterComponent={
        <Footer
          isEmpty={!reviews.length}
          isFetching={pages.isFetching}
          hasMore={pages.hasNextPage}
          error={pages.error}
          onRetry={pages.retry}
          onReset={isFiltered ? reset : undefined}
        />
      }
    />
  )
}

type Row = 'bar' | Review

interface BarProps extends Omit<FilterControlProps, 'submitFilter'> {
  total?: number
  showFilter: boolean
  sortBy: (filter: ReviewFilter) => void
  filterBy: (filter: ReviewFilter) => void
}

const stickyBar = [0]

const renderRow: FlashListProps<Row>['renderItem'] = ({item, extraData}) =>
  item === 'bar' ? (
    <Bar {...(extraData as BarProps)} />
  ) : (
    <View style={styles.card}>
      {/* The list recycles its rows. Without the key, a review could appear expanded because another one was. */}
      <ReviewCardV2 key={item.id} review={item} />
    </View>
  )

const Bar = ({total, filter, options, showFilter, sortBy, filterBy}: BarProps) => (
  <View style={styles.bar}>
    <View style={styles.countRow}>
      <Text style={styles.count}>
        {total !== undefined && <FormattedMessage {...reviewMessages.reviewTimes} values={{total}} />}
      </Text>
      <SortFilter filter={filter} options={options} submitFilter={sortBy} />
    </View>
    {showFilter && <FilterSection filter={filter} options={options} submitFilter={filterBy} />}
  </View>
)

interface FooterProps {
  isEmpty: boolean
  isFetching: boolean
  hasMore: boolean
  error: ErrorRecord | null
  onRetry: () => void
  onReset?: () => void
}

function Footer({isEmpty, isFetching, hasMore, error, onRetry, onReset}: FooterProps) {
  if (isEmpty && error && !isFetching) return <TryAgain error={error} onPress={onRetry} />
  return (
    <>
      {isEmpty && !isFetching && <EmptySection onReset={onReset} />}
      <ListFooter isFetching={isFetching} hasMore={hasMore} error={error} onRetry={onRetry} />
    </>
  )
}

const EmptySection = ({onReset}: {onReset?: () => void}) => (
  <View style={styles.empty}>
    <IdeaSVGIcon width={48} height={48} color={colorTokens.grey} />
    <Text style={styles.emptyText}>
      <FormattedMessage {...reviewMessages.reviewListEmptySectionContent} />
    </Text>
    {onReset && (
      <Button
        color="grey"
        size="small"
        label={<FormattedMessage {...reviewMessages.reviewListEmptySectionButtonLabel} />}
        onPress={onReset}
      />
    )}
  </View>
)

const styles = StyleSheet.create({
  card: {paddingHorizontal: 16, paddingTop: 16},
  bar: {backgroundColor: colorTokens.white, borderBottomWidth: 1, borderBottomColor: colorTokens.grey10},
  countRow: {flexDirection: 'row', alignItems: 'center', paddingVertical: 12, paddingHorizontal: 16},
  count: {...typography.BodyTitle, flex: 1},
  empty: {alignItems: 'center', rowGap: 16, paddingTop: 64, paddingBottom: 24},
  emptyText: {...typography.BodyRegular, color: colorTokens.grey},
})
