import {useIsFocused} from '@react-navigation/native'
import {useEffect} from 'react'
import {StyleSheet, View} from 'react-native'
import {fetchAnnouncementHook} from '@/chat'
import {MediaViewerProvider} from '@/chat/tools'
import {debounce} from '@/Component/buttons/pressLimits'
import {colorTokens} from '@/Component/tokens'
import {
  connectChat,
  disableKeyboardSpacer,
  disconnectChat,
  fetchChatHistory,
  fetchRecommendMessages,
  useAppDispatch,
  useAppSelector,
} from '@/core'
import {appState} from '@/platform/app-state'
import {clock} from '@/platform/clock'
import type {AcceptButton} from '../useAcceptButton'
import {ChatMessageInput} from './ChatMessageInput'
import {ChatMessages} from './ChatMessages'
import {NoticeBar} from './NoticeBar'

export interface ChatRoomProps {
  quoteId: string
  /** What the marketplace has to say about this quote. */
  notice?: {id: string} | null
  /** In place of the input while the customer waits for the pro's yes. */
  acceptButton?: AcceptButton
  /** Given, a message is sent only through it. */
  confirmBidAction?: (send: () => void) => void
  /** After each message that has arrived. */
  refreshContent?: () => void
  onTyping: (isTyping: boolean) => void
}

/** The talk about one quote. */
export function ChatRoomScreen({quoteId, notice, ...input}: ChatRoomProps) {
  useConnection(quoteId)
  const [announcement] = fetchAnnouncementHook(notice?.id)
  return (
    <MediaViewerProvider>
      <View style={styles.room}>
        {!!announcement.subject && <NoticeBar notice={announcement} />}
        <ChatMessages quoteId={quoteId} />
        <ChatMessageInput key={quoteId} quoteId={quoteId} {...input} />
      </View>
    </MediaViewerProvider>
  )
}

/** A burst of changes, such as a glance at another app, reads the chat once. */
const BURST_MS = 1000

function useConnection(quoteId: string) {
  const dispatch = useAppDispatch()
  const isFocused = useIsFocused()
  const isConnected = useAppSelector(state => state.chat.connectedChatQuoteId === quoteId)
  // Not only at first: a conversation that was open above had taken the line for itself.
  useEffect(() => {
    if (isFocused && !isConnected) dispatch(connectChat(quoteId))
  }, [dispatch, isFocused, isConnected, quoteId])
  useEffect(() => {
    if (!isConnected) return
    dispatch(fetchRecommendMessages(quoteId))
    return clock.afterInteractions(() => dispatch(fetchChatHistory(quoteId, true)))
  }, [dispatch, isConnected, quoteId])

  useEffect(() => {
    const changes = debounce(BURST_MS)
    const release = appState.onChange(status => {
      if (changes.admits() && status === 'active') dispatch(fetchChatHistory(quoteId))
    })
    return () => {
      release()
      dispatch(disconnectChat())
    }
  }, [dispatch, quoteId])

  useEffect(() => {
    dispatch(disableKeyboardSpacer(true))
    return () => void dispatch(disableKeyboardSpacer(false))
  }, [dispatch])
}

const styles = StyleSheet.create({
  room: {flex: 1, backgroundColor: colorTokens.white},
})
