import {useQueryClient} from '@tanstack/react-query'
import {useEffect} from 'react'
import {useInfiniteQueryWithError} from '@/core'
import type {Conversation} from './requests'

export const PAGE_SIZE = 20
/** Cache time: so short that each visit begins with fresh pages. */
const KEPT_MS = 1000
const NONE: Conversation[] = []

function useConversations(name: string, param: 'profileId' | 'keywords', value: string, enabled: boolean) {
  const params = {loginType: 'S', done: false, [param]: value || undefined}
  const query = useInfiniteQueryWithError(
    [name, value],
    'get',
    {url: '/api/history/conversation', params, limit: PAGE_SIZE},
    true,
    {gcTime: KEPT_MS, enabled},
  )
  const cache = useQueryClient()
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

/** The conversations of one profile; of all for an empty id. */
export const useConversationHistory = (profileId: string) =>
  useConversations('conversation-history', 'profileId', profileId, true)

/** Fetches only on `refetch`, and not with every key that is typed. */
export const useConversationSearch = (keywords: string) =>
  useConversations('conversation-search', 'keywords', keywords, false)
