import {useCallback, useEffect, useRef} from 'react'
import {useIsReFocused} from '@/Component/hooks'
import {
  updateCachedReply,
  apiReducerFactory,
  fetchQuoteTags,
  triggerError,
  updateJobQuoteTag,
  useAppDispatch,
  useQueryWithError,
} from '@/core'
import {clock} from '@/platform/clock'
import {CONVERSATION_INFO_KEY, CONVERSATION_QUOTE_KEY, getConversationInfo, getConversationQuote} from '../requests'
import type {ConversationInfo, DealTransaction, Quote} from '../requests'

/** A conversation that is reopened this soon shows its cached info and quote at once. */
const CACHE_MS = 1000

const useDealTransaction = apiReducerFactory<DealTransaction>('FETCH_DEAL_TRANS_DETAIL')

/** Loads what belongs to a conversation besides its messages: phone number, request, quote and deal. */
export function useConversationInfo({targetUserId, id}: {targetUserId?: string; id?: string}) {
  const dispatch = useAppDispatch()
  const {
    data: info,
    dataUpdatedAt,
    error,
    refetch: refetchInfo,
  } = useQueryWithError<ConversationInfo>(
    [CONVERSATION_INFO_KEY, targetUserId, id],
    () => getConversationInfo(id, targetUserId),
    true,
    {gcTime: CACHE_MS},
  )
  // Reported once, however often the request is retried in the background, and not at all if there is cached info.
  const isReported = useRef(false)
  useEffect(() => {
    if (!error?.errorMessage || dataUpdatedAt > 0 || isReported.current) return
    isReported.current = true
    dispatch(
      triggerError({errorCode: error.errorCode, errorMessage: error.errorMessage, requestedAt: error.requestedAt}),
    )
  }, [error, dataUpdatedAt, dispatch])

  const {quoteId, dealTransId} = info
  // The pro may come back from writing the quote. It may have been sent even if its reply was lost.
  const isReFocused = useIsReFocused()
  useEffect(() => {
    if (isReFocused && !quoteId) void refetchInfo()
  }, [isReFocused, quoteId, refetchInfo])

  const {data: quoteDetail, refetch: refetchQuote} = useQueryWithError<Quote>(
    [CONVERSATION_QUOTE_KEY, quoteId],
    () => getConversationQuote(quoteId ?? ''),
    true,
    {enabled: Boolean(quoteId), gcTime: CACHE_MS},
  )

  const [[dealTransDetail], [fetchDeal, resetDeal]] = useDealTransaction()
  useEffect(() => {
    if (!dealTransId) return resetDeal()
    return clock.afterInteractions(() =>
      fetchDeal({}, 'get', {}, `/api/supplier/deal/trans/${encodeURIComponent(dealTransId)}`),
    )
    // Also runs whenever the info is re-fetched (`dataUpdatedAt`), since the deal may have changed too.
    // `fetchDeal` and `resetDeal` are new at each render but always do the same.
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, [dealTransId, dataUpdatedAt])

  const refreshQuoteDetail = useCallback(
    (changes: Partial<Quote>) => {
      updateCachedReply<Quote>([CONVERSATION_QUOTE_KEY, quoteId], changes)
      void refetchQuote()
    },
    [quoteId, refetchQuote],
  )
  const loadedQuoteId = quoteDetail.id
  const updateQuoteTag = useCallback(
    (tags: string[] = []) => {
      dispatch(fetchQuoteTags())
      if (!loadedQuoteId) return
      dispatch(updateJobQuoteTag({quoteId: loadedQuoteId, tags}))
      updateCachedReply<Quote>([CONVERSATION_QUOTE_KEY, quoteId], {quoteTags: tags})
    },
    [dispatch, loadedQuoteId, quoteId],
  )

  return {
    consumerCountryCode: info.countryCode ?? '',
    consumerPhone: info.phone ?? '',
    requestId: info.projectId ?? '',
    conversationId: info.conversationId,
    dealBought: Boolean(dealTransId),
    quoteDetail,
    dealTransDetail,
    refreshQuoteDetail,
    updateQuoteTag,
  }
}
