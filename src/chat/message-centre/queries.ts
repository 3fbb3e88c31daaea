import {useQueryClient} from '@tanstack/react-query'
import {useEffect} from 'react'
import {useInfiniteQueryWithError} from '@/core'
import type {Conversation} from './requests'

export const PAGE_SIZE = 20
/** So short that a profile or a search that is chosen again loads from its first page. */
const CACHE_MS = 1000
const NONE: Conversation[] = []

function useConversations(name: string, param: 'profileId' | 'keywords', value: string, enabled: boolean) {
  const params = {loginType: 'S', done: false, [param]: value || undefined}
  const query = useInfiniteQueryWithError(
    [name, value],
    'get',
    {url: '/api/history/conversation', params, limit: PAGE_SIZE},
    true,
    {gcTime: CACHE_MS, enabled},
  )
  const cache = useQueryClient()
  // However soon the list or the search opens again, it starts without its old pages.
  useEffect(() => () => cache.removeQueries({queryKey: [name]}), [cache, name])

  const {isFetching, hasNextPage, fetchNextPage} = query
  return {
    ...query,
    conversations: (query.data.data as Conversation[] | undefined) ?? NONE,
    fetchMore: () => {
      if (!isFetching && hasNextPage) void fetchNextPage()
    },
  }
}

/** The conversations of one profile, or of all profiles if the id is empty. */
export const useConversationHistory = (profileId: string) =>
  useConversations('conversation-history', 'profileId', profileId, true)

/** The caller starts each search with `refetch`: the keywords change with every key that is typed. */
export const useConversationSearch = (keywords: string) =>
  useConversations('conversation-search', 'keywords', keywords, false)
