import {useCallback, useEffect, useMemo, useRef, useState, useSyncExternalStore} from 'react'
import {
  connectChat,
  disconnectChat,
  getUser,
  queryClient,
  UniversalTracker,
  useAppDispatch,
  useAppSelector,
  useInfiniteChat,
} from '@/core'
import {clock} from '@/platform/clock'
import {CONVERSATION_INFO_KEY} from '../../requests'
import type {ChatMessage} from '../../requests'
import {createSending} from './sending'
import {useTalk} from './unsentMessages'
import {useConversationWebSocketHook} from './useConversationWebSocketHook'

const PAGE = 40
/** A burst of answers, as after several pictures, changes the list once. */
const MARKING_MS = 300
const KEPT_MS = 1000

/** The messages of the open conversation and all that can be done with them. */
export function useChatMessage({consumerId, conversationId}: {consumerId?: string; conversationId?: string}) {
  const dispatch = useAppDispatch()
  const userId = useAppSelector(state => getUser(state)?.userId)
  const talk = useTalk(`${consumerId}/${conversationId}`, userId)
  const {list, outbox} = talk
  const messages = useSyncExternalStore(list.subscribe, list.shown)

  const [signIns, setSignIns] = useState(0)

  const cancelMarking = useRef<() => void>(undefined)
  useEffect(() => () => cancelMarking.current?.(), [])

  const onMessageReceived = (data: ChatMessage, localId?: string) => {
    if (localId && data.risk) {
      UniversalTracker.mpEventTrack('Risk Reminder', {business_model: 'Lead', risk_type: '2'})
      list.flag(localId, data)
    } else if (localId && list.has(localId) && !data.system) {
      list.confirm(localId, data.messageId)
      cancelMarking.current?.()
      cancelMarking.current = clock.after(MARKING_MS, list.markSent)
    } else if (list.receive(data) === 'answer') {
      // The customer's number may be shown from now on.
      void queryClient.refetchQueries({queryKey: [CONVERSATION_INFO_KEY]})
    }
  }

  const line = useConversationWebSocketHook({
    conversationId,
    receiver: consumerId,
    outbox,
    onMessageReceived,
    onMessageRefused: localId => list.setRefused(localId, true),
    onSignedIn: () => setSignIns(count => count + 1),
  })
  const {currConvId} = line

  const history = useInfiniteChat<ChatMessage>(
    [`chat-convo-messages-${currConvId}`],
    {url: `/api/conversation/${encodeURIComponent(currConvId ?? '')}/chat/messages`, limit: PAGE},
    false,
    {enabled: false, gcTime: KEPT_MS},
  )
  const {refetch, fetchNextPage: fetchOlder, isFetching, hasNextPage, isPending, isError} = history

  const turn = useRef(0)
  const reload = useCallback(async () => {
    const own = ++turn.current
    const {data, isSuccess} = await refetch()
    // The reply to a later one tells more.
    if (own !== turn.current) return
    if (isSuccess) outbox.settle(list.mergeHistory(messagesOf(data), outbox.unsureIds()))
    else outbox.release()
  }, [refetch, list, outbox])

  // A line that was down may have missed messages: each sign-in reads the history anew.
  useEffect(() => {
    if (signIns) void reload()
  }, [signIns, reload])

  const fetchNextPage = useCallback(async () => {
    // After a failure nobody knows what is missing: all is read again.
    if (isError) return reload()
    const {data, isSuccess} = await fetchOlder({cancelRefetch: false})
    if (isSuccess) list.mergeHistory(messagesOf(data))
  }, [fetchOlder, reload, isError, list])

  // Polled chat events are for the quote chat; here messages come live.
  useEffect(() => {
    dispatch(connectChat(undefined, () => undefined))
    return () => void dispatch(disconnectChat())
  }, [dispatch])

  const sending = useMemo(() => createSending(talk, userId), [talk, userId])
  return {...line, ...sending, messages, fetchNextPage, hasOlder: hasNextPage || isPending || isError, isFetching}
}

const messagesOf = (history: {pages: {data?: object}[]} | undefined) =>
  (history?.pages ?? []).flatMap(({data}) => (data as {messages?: ChatMessage[]} | undefined)?.messages ?? [])
