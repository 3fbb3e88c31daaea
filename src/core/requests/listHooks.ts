import {useInfiniteQuery, useQueryClient} from '@tanstack/react-query'
import type {InfiniteData, QueryKey, UseInfiniteQueryOptions} from '@tanstack/react-query'
import {useMemo} from 'react'
import type {ErrorRecord, ReplyEnvelope} from '../actions/requestTypes'
import {getApi, postApi} from './api'
import {useErrorDialog} from './queryHooks'
import type {QueryParams} from './wire'

const EMPTY = {}

interface PagedRequest {
  url: string
  params?: QueryParams
  /** The body, for "post". */
  data?: object
  /** Page size. */
  limit: number
}

interface PageRecord {
  totalCount?: number
  offset?: number
  [field: string]: unknown
}
type Page = ReplyEnvelope<PageRecord>
type InfiniteOptions = Partial<UseInfiniteQueryOptions<Page, ErrorRecord, InfiniteData<Page, number>, QueryKey, number>>

/**
 * The offset of the next page; undefined once the total is reached. Without a total there is always a next page, unless
 * the reply has no data: otherwise a list scrolled to its end would keep fetching forever.
 */
function nextOffset(page: PageRecord | undefined, limit: number, totalName = 'totalCount') {
  if (!page) return undefined
  const end = (page.offset ?? 0) + limit
  const total = page[totalName] as number | undefined
  return total !== undefined && total <= end ? undefined : end
}

function usePages(
  queryKey: QueryKey,
  method: 'get' | 'post',
  {url, params, data, limit}: PagedRequest,
  silent: boolean,
  options: InfiniteOptions,
) {
  const query = useInfiniteQuery<Page, ErrorRecord, InfiniteData<Page, number>, QueryKey, number>({
    retry: false,
    getNextPageParam: ({data: page, offset, totalCount}) =>
      nextOffset(page && {offset: page.offset ?? offset, totalCount: page.totalCount ?? totalCount}, limit),
    ...options,
    queryKey,
    initialPageParam: 0,
    queryFn: ({pageParam}) => {
      const pageParams = {...params, offset: pageParam, limit}
      return method === 'post'
        ? postApi<PageRecord>(url, {params: pageParams, data})
        : getApi<PageRecord>(url, {params: pageParams})
    },
  })
  useErrorDialog(query.error, silent)
  const cache = useQueryClient()
  return {
    ...query,
    remove: () => cache.removeQueries({queryKey, exact: true}),
    /** Re-fetches only the first page, not all loaded ones like `refetch`. The others load again when scrolled to. */
    restart: () => {
      cache.setQueryData<InfiniteData<Page, number>>(
        queryKey,
        cached =>
          cached && {
            pages: cached.pages.slice(0, 1),
            pageParams: cached.pageParams.slice(0, 1),
          },
      )
      return query.refetch()
    },
  }
}

const listIn = (record: object | undefined, name: string) => {
  const list = (record as Record<string, unknown> | undefined)?.[name]
  return Array.isArray(list) ? (list as unknown[]) : undefined
}

interface MergedList {
  totalCount?: number
  offset?: number
  /** The merged list, under the name that the request gives it. */
  [field: string]: unknown
}

/** A list that is loaded page by page and merged into one record. */
export function useInfiniteQueryWithError(
  queryKey: QueryKey,
  method: 'get' | 'post',
  request: PagedRequest & {dataParamsName?: string; resultTransformer?: (pages: Page[]) => unknown},
  silent = false,
  options: InfiniteOptions = {},
) {
  const {dataParamsName = 'data', resultTransformer} = request
  const query = usePages(queryKey, method, request, silent, options)
  const pages = query.data?.pages

  const data = useMemo((): MergedList => {
    const last = pages?.at(-1)
    if (!pages || !last) return EMPTY
    const source: MergedList = last.totalCount === undefined ? {...last.data} : last
    const {totalCount, offset, ...base} = source
    const list = resultTransformer
      ? resultTransformer(pages)
      : pages.flatMap(page => listIn(page.data, dataParamsName) ?? listIn(page, dataParamsName) ?? [])
    return {...base, [dataParamsName]: list, totalCount, offset}
    // `resultTransformer` is left out: callers pass a new function on each render, which always does the same.
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, [pages, dataParamsName])

  return {...query, data, dataInfo: pages}
}

interface ChatPages<Message, Sender> {
  messages: Message[]
  senders?: Sender
  totalCount?: number
  offset?: number
}

/** A conversation's messages, page by page. An empty list until the first page is there. */
export function useInfiniteChat<Message = unknown, Sender = unknown>(
  queryKey: QueryKey,
  request: PagedRequest,
  silent = false,
  options: InfiniteOptions = {},
) {
  const query = usePages(queryKey, 'get', request, silent, {
    ...options,
    getNextPageParam: ({data: page}) => nextOffset(page, request.limit),
  })
  const pages = query.data?.pages
  const data = useMemo((): ChatPages<Message, Sender> | never[] => {
    const last = pages?.at(-1)?.data
    if (!pages || !last) return []
    return {
      messages: pages.flatMap(page => (listIn(page.data, 'messages') ?? []) as Message[]),
      senders: last.senders as Sender,
      totalCount: last.totalCount,
      offset: last.offset,
    }
  }, [pages])
  return {...query, data}
}

/** Like the other lists, for replies that have their own names for the list and the total. */
export function useInfiniteCustom(
  queryKey: QueryKey,
  listName: string,
  request: PagedRequest,
  silent = false,
  options: InfiniteOptions = {},
  totalName = 'totalCount',
) {
  const query = usePages(queryKey, 'get', request, silent, {
    ...options,
    getNextPageParam: ({data: page}) => nextOffset(page, request.limit, totalName),
  })
  const pages = query.data?.pages
  const merged = useMemo((): {data: MergedList; dataInfo: PageRecord} => {
    const last = pages?.at(-1)
    if (!pages || !last) return {data: EMPTY, dataInfo: EMPTY}
    const {[listName]: _list, ...dataInfo} = last.data ?? {}
    return {
      data: {
        [listName]: pages.flatMap(page => listIn(page.data, listName) ?? []),
        totalCount: last.totalCount,
        offset: last.offset,
      },
      dataInfo,
    }
  }, [pages, listName])
  return {...query, ...merged}
}
