import {useIsFocused} from '@react-navigation/native'
import {useEffect, useMemo, useSyncExternalStore} from 'react'
import {connectChat, disconnectChat, useAppDispatch} from '@/core'
import {hasOlder} from './history'
import {createSending} from './sending'
import {useConversationWebSocketHook} from './useConversationWebSocketHook'

/** The messages of the open conversation and all that can be done with them. */
export function useChatMessage({consumerId, conversationId}: {consumerId?: string; conversationId?: string}) {
  const dispatch = useAppDispatch()
  const conversation = useConversationWebSocketHook({conversationId, receiver: consumerId})
  const {connection, history, messages} = useSyncExternalStore(conversation.subscribe, conversation.state)

  // The quote chat (`src/quote-view/`) also listens to polled "new chat message" events. While this screen is in focus,
  // they go to this callback instead, which ignores them: here, messages arrive over the socket.
  const isFocused = useIsFocused()
  useEffect(() => {
    if (!isFocused) return
    dispatch(connectChat(undefined, () => undefined))
    return () => void dispatch(disconnectChat())
  }, [dispatch, isFocused])

  const sending = useMemo(() => createSending(conversation), [conversation])
  return {
    ...connection,
    ...sending,
    conversation,
    customerId: conversation.customerId(),
    messages,
    reconnectWebsocket: conversation.reconnect,
    sendAgain: conversation.sendAgain,
    fetchNextPage: conversation.readOlder,
    refreshMessages: conversation.refresh,
    hasOlder: hasOlder(history),
    isFetching: history.isFetching,
    /** Why the history could not be read. */
    historyError: history.error,
  }
}
