import {useQueryClient} from '@tanstack/react-query'
import {useEffect} from 'react'
import {useInfiniteQueryWithError} from '@/core'
import type {Conversation} from './requests'

const PAGE_SIZE = 20
/** Each visit begins with fresh pages. */
const KEPT_MS = 1000
const NONE: Conversation[] = []

interface Question {
  /** Empty for all profiles. */
  profileId?: string
  /** A customer's or a service's name. */
  keywords?: string
}

function useConversations(name: string, {profileId, keywords}: Question, isAutomatic: boolean) {
  const params = {loginType: 'S', done: false, profileId: profileId || undefined, keywords: keywords || undefined}
  const query = useInfiniteQueryWithError(
    [name, profileId ?? keywords],
    'get',
    {url: '/api/history/conversation', params, limit: PAGE_SIZE},
    true,
    {gcTime: KEPT_MS, enabled: isAutomatic},
  )
  const {isFetching, hasNextPage, fetchNextPage} = query

  const cache = useQueryClient()
  useEffect(() => () => cache.removeQueries({queryKey: [name]}), [cache, name])

  return {
    ...query,
    conversations: (query.data.data as Conversation[] | undefined) ?? NONE,
    fetchMore: () => {
      if (!isFetching && hasNextPage) void fetchNextPage()
    },
  }
}

export const useConversationHistory = (profileId: string) => useConversations('conversation-history', {profileId}, true)

/** Asks only when told to, so that not every key typed is a question. */
export const useConversationSearch = (keywords: string) => useConversations('conversation-search', {keywords}, false)
