import {useInfiniteQueryWithError} from '@/core'
import {groupByDay} from './daySections'
import type {OrderDaySection} from './daySections'
import {ORDER_LIST_KEY, ORDERS_PATH} from './requests'
import type {DealTransaction, OrderListFilter} from './requests'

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

/** The orders that match the filter. */
export function useOrders(filter: OrderListFilter) {
  const {status, profileId, startBuyDate, endBuyDate, keywords} = filter
  const {data, ...query} = useOrderInfinteScrollhook(
    [ORDER_LIST_KEY, status, profileId, startBuyDate, endBuyDate, keywords],
    {params: filter},
  )
  return {...query, sections: data.data as OrderDaySection[], totalCount: data.totalCount}
}
