import {useCallback, useEffect, useRef} from 'react'
import {useIsReFocused} from '@/Component/hooks'
import {
  amendReply,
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

/** A conversation that is opened again soon shows at once what it knew. */
const KEPT_MS = 1000

const useDealTransaction = apiReducerFactory<DealTransaction>('FETCH_DEAL_TRANS_DETAIL')

/** What the marketplace knows about the conversation: the customer's number, the request, the quote, a deal. */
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
    {gcTime: KEPT_MS},
  )
  // Told once, however often it is tried again behind the conversation, and not at all where something is known.
  const isTold = useRef(false)
  useEffect(() => {
    if (!error?.errorMessage || dataUpdatedAt > 0 || isTold.current) return
    isTold.current = true
    dispatch(triggerError({errorMessage: error.errorMessage, askedAt: error.askedAt}))
  }, [error, dataUpdatedAt, dispatch])
  const {quoteId, dealTransId} = info
  // Whoever went to write the quote may have sent it, whether or not they were told.
  const isReFocused = useIsReFocused()
  useEffect(() => {
    if (isReFocused && !quoteId) void refetchInfo()
  }, [isReFocused, quoteId, refetchInfo])
  const quoteKey = [CONVERSATION_QUOTE_KEY, quoteId]
  const {data: quoteDetail, refetch} = useQueryWithError<Quote>(
    quoteKey,
    () => getConversationQuote(quoteId ?? ''),
    true,
    {
      enabled: Boolean(quoteId),
      gcTime: KEPT_MS,
    },
  )

  const [[dealTransDetail], [fetchDeal, resetDeal]] = useDealTransaction()
  useEffect(() => {
    if (!dealTransId) return resetDeal()
    return clock.afterInteractions(() =>
      fetchDeal({}, 'get', {}, `/api/supplier/deal/trans/${encodeURIComponent(dealTransId)}`),
    )
    // With each reply: an answer of the customer may have changed the deal too. Both operations are made anew
    // at each drawing and do the same each time.
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, [dealTransId, dataUpdatedAt])

  const refreshQuoteDetail = useCallback(
    (agreed: Partial<Quote>) => {
      amendReply<Quote>([CONVERSATION_QUOTE_KEY, quoteId], agreed)
      void refetch()
    },
    [quoteId, refetch],
  )
  const heldQuoteId = quoteDetail.id
  const updateQuoteTag = useCallback(
    (tags: string[] = []) => {
      dispatch(fetchQuoteTags())
      if (!heldQuoteId) return
      dispatch(updateJobQuoteTag({quoteId: heldQuoteId, tags}))
      amendReply<Quote>([CONVERSATION_QUOTE_KEY, quoteId], {quoteTags: tags})
    },
    [dispatch, heldQuoteId, quoteId],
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
