import {useCallback, useEffect, useMemo, useRef, useState, useSyncExternalStore} from 'react'
import {
  connectChat,
  disconnectChat,
  queryClient,
  UniversalTracker,
  useAppDispatch,
  useInfiniteChat,
} from '@/core'
import {clock} from '@/platform/clock'
import {CONVERSATION_INFO_KEY, HISTORY_PAGE, historyPath} from '../../requests'
import type {ChatMessage} from '../../requests'
import {createSending} from './sending'
import {useTalk} from './talk'
import {useConversationWebSocketHook} from './useConversationWebSocketHook'

/** A burst of answers, as after several pictures, changes the list once. */
const MARKING_MS = 300
const KEPT_MS = 1000

/** The messages of the open conversation and all that can be done with them. */
export function useChatMessage({consumerId, conversationId}: {consumerId?: string; conversationId?: string}) {
  const dispatch = useAppDispatch()
  const {talk, resume} = useTalk()
  const {list, outbox} = talk
  const messages = useSyncExternalStore(list.subscribe, list.shown)

  const cancelMarking = useRef<() => void>(undefined)
  useEffect(() => () => cancelMarking.current?.(), [])

  const onMessageReceived = (data: ChatMessage, localId?: string) => {
    if (localId && data.risk) {
      UniversalTracker.mpEventTrack('Risk Reminder', {business_model: 'Lead', risk_type: '2'})
      list.flag(localId, data)
    } else if (localId && !data.system) {
      list.confirm(localId, data)
      cancelMarking.current?.()
      cancelMarking.current = clock.after(MARKING_MS, list.markSent)
    } else if (list.receive(data) === 'answer') {
      // The customer's number may be shown from now on.
      void queryClient.refetchQueries({queryKey: [CONVERSATION_INFO_KEY]})
    }
  }

  const [signIns, setSignIns] = useState(0)
  const line = useConversationWebSocketHook({
    conversationId,
    receiver: consumerId,
    userType: 'S',
    talk,
    resume,
    onMessageReceived,
    onSignedIn: () => setSignIns(count => count + 1),
  })
  const {currConvId} = line

  const history = useInfiniteChat<ChatMessage>(
    [`chat-convo-messages-${currConvId}`],
    {url: historyPath(currConvId ?? ''), limit: HISTORY_PAGE},
    false,
    {enabled: false, gcTime: KEPT_MS},
  )
  const {refetch, fetchNextPage: fetchOlder, isFetching, hasNextPage, isPending, isError, error} = history

  const turn = useRef(0)
  const reload = useCallback(async () => {
    const own = ++turn.current
    const unsure = outbox.unsureIds()
    for (const id of unsure) list.setRefused(id, false)
    const {data, isSuccess} = await refetch()
    // The reply to a later one tells more.
    if (own !== turn.current) return
    if (isSuccess) return talk.tookHistory(messagesOf(data))
    // Nobody knows whether these arrived: the pro may ask for another look.
    for (const id of unsure) list.setRefused(id, true)
    outbox.release()
  }, [refetch, talk, list, outbox])

  // A line that was down may have missed messages: each sign-in reads the history anew.
  useEffect(() => {
    if (signIns) void reload()
    return () => {
      // Whoever has left sends by other means.
      turn.current += 1
    }
  }, [signIns, reload])

  const fetchNextPage = useCallback(async () => {
    // After a failure nobody knows what is missing: all is read again.
    if (isError) return reload()
    const {data, isSuccess} = await fetchOlder({cancelRefetch: false})
    if (isSuccess) list.mergeHistory(messagesOf(data), outbox.unansweredIds())
  }, [fetchOlder, reload, isError, list, outbox])

  /** Once more what the service refused, or what got lost on the way. */
  const sendAgain = useCallback((localId: string) => {
    if (outbox.unsureIds().includes(localId)) return void reload()
    list.setRefused(localId, false)
    outbox.sendAgain(localId)
  }, [list, outbox, reload])

  // Polled chat events are for the quote chat; here messages come live.
  useEffect(() => {
    dispatch(connectChat(undefined, () => undefined))
    return () => void dispatch(disconnectChat())
  }, [dispatch])

  const sending = useMemo(() => createSending(talk), [talk])
  const lastPage = Array.isArray(history.data) ? undefined : history.data
  return {
    ...line,
    ...sending,
    talk,
    messages,
    sendAgain,
    fetchNextPage,
    sendingMessage: outbox.isSending(),
    offset: lastPage?.offset,
    totalCount: lastPage?.totalCount,
    hasOlder: hasNextPage || isPending || isError,
    isFetching,
    /** Why the history could not be read. */
    historyError: error,
  }
}

const messagesOf = (history: {pages: {data?: object}[]} | undefined) =>
  (history?.pages ?? []).flatMap(({data}) => (data as {messages?: ChatMessage[]} | undefined)?.messages ?? [])
