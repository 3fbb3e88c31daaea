import {useQueryClient} from '@tanstack/react-query'
import type {InfiniteData} from '@tanstack/react-query'
import {getApi, useInfiniteQueryWithError} from '@/core'
import type {ReplyEnvelope} from '@/core'
import {groupByDay} from './daySections'
import type {OrderDaySection} from './daySections'
import {ORDER_LIST_KEY, ORDERS_PATH} from './requests'
import type {DealTransaction, OrderListFilter} from './requests'
import {mergeRefetchedPages} from './mergeRefetchedPages'

const PAGE_SIZE = 10
const NO_SECTIONS: OrderDaySection[] = []

type Options = Parameters<typeof useInfiniteQueryWithError>[4]
type Page = Parameters<NonNullable<NonNullable<Options>['getNextPageParam']>>[0]

/** A reply without a total has no next page. */
const nextOffset = ({offset = 0, totalCount = 0}: Page) =>
  offset + PAGE_SIZE < totalCount ? offset + PAGE_SIZE : undefined

const toSections = (pages: Page[]) => groupByDay(pages.flatMap(({data}) => (data ?? []) as DealTransaction[]))

/** Orders page by page, grouped by the day of purchase. */
export function useOrderInfinteScrollhook(
  queryKey: readonly unknown[],
  {params, dataParamsName = 'data'}: {params?: OrderListFilter; dataParamsName?: string},
  options: Options = {},
) {
  const query = useInfiniteQueryWithError(
    queryKey,
    'get',
    {url: ORDERS_PATH, params: {...params}, limit: PAGE_SIZE, dataParamsName, resultTransformer: toSections},
    false,
    {...options, getNextPageParam: nextOffset},
  )
  const {totalCount = 0, offset = 0, [dataParamsName]: sections = NO_SECTIONS} = query.data
  return {...query, data: {[dataParamsName]: sections as OrderDaySection[], totalCount, offset}}
}

type OrderPage = ReplyEnvelope<DealTransaction[]>
/** Stands in for a list that has not loaded yet, so that `refetchVisible` fetches its first page. */
const NO_PAGES: InfiniteData<OrderPage, number> = {pages: [{}], pageParams: [0]}

export function useOrders(filter: OrderListFilter) {
  const {status, profileId, startBuyDate, endBuyDate, keywords} = filter
  const queryKey = [ORDER_LIST_KEY, status, profileId, startBuyDate, endBuyDate, keywords]
  const {data, ...query} = useOrderInfinteScrollhook(queryKey, {params: filter})

  const cache = useQueryClient()
  /**
   * Re-fetches the first page and the pages of the visible orders; the other pages and the scroll position stay. A
   * failure only rejects and opens no error dialog.
   */
  const refetchVisible = async (visibleOrders: DealTransaction[]) => {
    const loaded = cache.getQueryData<InfiniteData<OrderPage, number>>(queryKey) ?? NO_PAGES
    const ids = new Set(visibleOrders.map(({id}) => id))
    const refetchPage = (page: OrderPage, index: number) =>
      index === 0 || page.data?.some(({id}) => ids.has(id))
        ? getApi<DealTransaction[]>(ORDERS_PATH, {
            params: {...filter, offset: loaded.pageParams[index], limit: PAGE_SIZE},
          })
        : undefined
    const refetched = await Promise.all(loaded.pages.map(refetchPage))
    cache.setQueryData<typeof loaded>(queryKey, (current = loaded) => ({
      ...current,
      pages: mergeRefetchedPages(current.pages, refetched),
    }))
    // A next page still in flight would restore the old pages when it arrives, so it is requested again.
    const {fetchStatus, fetchMeta} = cache.getQueryState(queryKey) ?? {}
    if (fetchStatus !== 'idle' && fetchMeta?.fetchMore) void query.fetchNextPage()
  }
  return {...query, refetchVisible, sections: data.data as OrderDaySection[], totalCount: data.totalCount}
}
