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
  /** An announcement from the marketplace about this quote. */
  notice?: {id: string} | null
  /** Replaces the text input until the pro has accepted the customer. */
  acceptButton?: AcceptButton
  /** Set if the first contact costs credits: asks the pro for confirmation, then runs `send`. */
  confirmBidAction?: (send: () => void) => void
  /** Called after each message that has arrived. */
  refreshContent?: () => void
  onTyping: (isTyping: boolean) => void
}

/** The chat about one quote. */
export function ChatRoomScreen({quoteId, notice, ...input}: ChatRoomProps) {
  useConnection(quoteId)
  const [announcement] = fetchAnnouncementHook(notice?.id, true)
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

/** A return to the app within this time is ignored, so that a quick glance at another app doesn't re-fetch the chat. */
const DEBOUNCE_MS = 1000

function useConnection(quoteId: string) {
  const dispatch = useAppDispatch()
  const isFocused = useIsFocused()
  const isConnected = useAppSelector(state => state.chat.connectedChatQuoteId === quoteId)
  // Also when the pro returns to this screen: a conversation that was open above it has taken over the live events.
  useEffect(() => {
    if (isFocused && !isConnected) dispatch(connectChat(quoteId))
  }, [dispatch, isFocused, isConnected, quoteId])
  useEffect(() => {
    if (!isConnected) return
    dispatch(fetchRecommendMessages(quoteId))
    return clock.afterInteractions(() => dispatch(fetchChatHistory(quoteId, true)))
  }, [dispatch, isConnected, quoteId])

  useEffect(() => {
    const debouncer = debounce(DEBOUNCE_MS)
    const release = appState.onChange(status => {
      if (debouncer.admits() && status === 'active') dispatch(fetchChatHistory(quoteId))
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
