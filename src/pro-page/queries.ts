import {useEffect, useEffectEvent} from 'react'
import {addMonth, getEndOfMonth} from '@/Component/texts/dateUtils'
import {formatDate} from '@/Component/texts/format'
import {useAppSelector, useInfiniteCustom, useQueryWithError} from '@/core'
import {getLocaleDisplay} from '@/intl'
import {clock} from '@/platform/clock'
import type {ProfileId, ProMedia, Review} from '@/profile'
import {getAvailableDays, getProDetail, getProMedia, getReviewFilter, getReviews, reviewPath} from './requests'
import type {PageContext, ProDetailRequest, ReviewListData, ReviewSource} from './requests'
import type {ReviewFilter, ReviewFilterOptions} from './reviews/filter/reviewFilter'

/** Used to drop cached data on unmount, since the pro may edit the profile before opening the page again. */
function useUnmount(cleanUp: () => void) {
  const onClose = useEffectEvent(cleanUp)
  useEffect(() => () => onClose(), [])
}

export function useProDetail(request: ProDetailRequest) {
  const query = useQueryWithError(['pro-detail', request.id, request.localeId], () => getProDetail(request))
  useUnmount(query.remove)
  return query
}

const noMedia: ProMedia[] = []

export function useProMedia(id: ProfileId, context: PageContext) {
  const query = useQueryWithError(['pro-media', id], () => getProMedia(id, context), false, {}, noMedia)
  useUnmount(query.remove)
  return query
}

/** The gallery has its own cache entry, because it drops the entry on unmount while the page below is still open. */
export function useGalleryMedia(id: ProfileId, context: PageContext) {
  const query = useQueryWithError(['pro-media-detail', id], () => getProMedia(id, context), false, {}, noMedia)
  useUnmount(query.remove)
  return query
}

/** A home carer's free days from today to the end of the month a year from now. */
export const useAvailableDays = (id: ProfileId) =>
  useQueryWithError(['pro-available-days', id], () => {
    const startDay = formatDate(new Date(clock.now()), 'yyyy-MM-dd')
    return getAvailableDays(id, {startDay, endDay: getEndOfMonth(addMonth(startDay, 12))})
  })

/**
 * The first reviews. The query key leaves out `limit`, so the cached list may be longer or shorter than `limit`:
 * callers cut it to their own length, and each fetches it again on mount.
 */
export function useFirstReviews(source: ReviewSource, limit: number) {
  const locale = useAppSelector(getLocaleDisplay)
  return useQueryWithError(['common', 'review', source.categoryId ?? source.profileId, locale], () =>
    getReviews(source, {limit, needTranslate: !locale.includes('zh')}),
  )
}

const PAGE_SIZE = 10
const noReviews: Review[] = []

/** All reviews that match the filter, page by page. They leave the cache when the list closes. */
export function useReviewPages(source: ReviewSource, filter: ReviewFilter) {
  const locale = useAppSelector(getLocaleDisplay)
  const query = useInfiniteCustom(
    ['review-list', source.categoryId ?? source.profileId, locale, filter],
    'reviews',
    // Unlike the first reviews, these are not translated for Thai.
    {url: reviewPath(source), params: {...filter, needTranslate: locale.includes('en')}, limit: PAGE_SIZE},
    false,
    {gcTime: 0},
  )
  const {data, dataInfo, isPending, isFetching, hasNextPage, error} = query
  return {
    reviews: (data.reviews as Review[] | undefined) ?? noReviews,
    /** The last page's other fields, such as the average rating. */
    info: data.reviews ? (dataInfo as ReviewListData) : undefined,
    isPending,
    isFetching,
    hasNextPage,
    error,
    fetchMore: () => {
      if (hasNextPage && !isFetching && !error) void query.fetchNextPage()
    },
    retry: () => void (data.reviews ? query.fetchNextPage() : query.refetch()),
  }
}

/** Fails without an error dialog, since the list also works without filters. */
export const useReviewFilterOptions = (profileId: ProfileId | undefined, enabled: boolean) =>
  useQueryWithError<ReviewFilterOptions>([`review-filter-${profileId}`], () => getReviewFilter(profileId ?? ''), true, {
    enabled,
    gcTime: 1000,
  }).data
