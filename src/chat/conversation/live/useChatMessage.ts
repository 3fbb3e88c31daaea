import {useIsFocused} from '@react-navigation/native'
import {useEffect, useMemo, useSyncExternalStore} from 'react'
import {connectChat, disconnectChat, useAppDispatch} from '@/core'
import {hasOlder} from './history'
import {createSending} from './sending'
import {useConversationWebSocketHook} from './useConversationWebSocketHook'

/** The messages of the open conversation and all that can be done with them. */
export function useChatMessage({consumerId, conversationId}: {consumerId?: string; conversationId?: string}) {
  const dispatch = useAppDispatch()
  const talk = useConversationWebSocketHook({conversationId, receiver: consumerId})
  const {line, history, messages} = useSyncExternalStore(talk.subscribe, talk.state)

  // Messages arrive over the socket here. The no-op callback keeps polled "new chat message" events from reaching the
  // quote chat (`src/quote-view/`).
  const isFocused = useIsFocused()
  useEffect(() => {
    if (!isFocused) return
    dispatch(connectChat(undefined, () => undefined))
    return () => void dispatch(disconnectChat())
  }, [dispatch, isFocused])

  const sending = useMemo(() => createSending(talk), [talk])
  return {
    ...line,
    ...sending,
    talk,
    customerId: talk.customerId(),
    messages,
    reconnectWebsocket: talk.reconnect,
    /** Retries a message that the service refused, or that may have been lost. */
    sendAgain: talk.sendAgain,
    fetchNextPage: talk.readOlder,
    refreshMessages: talk.refresh,
    hasOlder: hasOlder(history),
    isFetching: history.isFetching,
    /** Why the history could not be read. */
    historyError: history.error,
  }
}
