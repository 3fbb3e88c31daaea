import {useCallback, useEffect, useMemo, useRef, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {useOnGoBack, useIsCramped} from '@/Component/hooks'
import {EntryLoading} from '@/Component/waiting/EntryLoading'
import {KeyboardAvoidingView} from '@/Component/layout/KeyboardAvoidingView'
import {colorTokens} from '@/Component/tokens'
import {conversationOpened, fetchNotificationStatus, useAppDispatch, usePageView} from '@/core'
import type {ScreenProps} from '@/core'
import {Navbar} from '../tools/Navbar'
import {QuoteFeedbackPrompt} from '../tools/QuoteFeedbackPrompt'
import type {QuoteFeedbackHandle} from '../tools/QuoteFeedbackPrompt'
import {ChatScreenProvider} from './ChatScreenContext'
import {ConversationList} from './components/ConversationList'
import {DeleteMessageConfirm} from './components/DeleteMessageConfirm'
import {SendAgainContext} from './components/DeliveryMark'
import {CopiedToastMessage, MessageDeletedSnackbar, ReconnectOverlay} from './components/notices'
import {SafeBottom} from './components/SafeBottom'
import {InputToolBarSection} from './composer/InputToolBarSection'
import {useChatMessage} from './live/useChatMessage'
import {MediaViewerProvider} from './MediaViewer'
import {MessageMenuProvider} from './MessageMenu'
import {useConversationInfo} from './useConversationInfo'
import {useWithdrawal} from './useWithdrawal'

/** How far the open quote panel overlaps the messages. */
const QUOTE_PANEL_HEIGHT = 88

export interface ChatScreenParams {
  /** The customer's user id. */
  consumerId?: string
  /** The conversation's id: links contain this instead of `consumerId`. */
  convId?: string
  /** The quote or order that is selected when the list of the customer's services opens from here. */
  defaultSelectedQuotedId?: string
  defaultSelectedOrderId?: string
}

/** Clears the customer's unread count in the job list on opening, and re-fetches the total on leaving. */
function useClearUnreadCount(customerId?: string) {
  const dispatch = useAppDispatch()
  useEffect(() => {
    if (customerId) dispatch(conversationOpened(customerId))
  }, [customerId, dispatch])
  useEffect(() => () => void dispatch(fetchNotificationStatus()), [dispatch])
}

export function ChatScreen({route}: ScreenProps<ChatScreenParams>) {
  const {consumerId, convId, defaultSelectedQuotedId, defaultSelectedOrderId} = route.params ?? {}
  const info = useConversationInfo({targetUserId: consumerId, id: convId})
  const chat = useChatMessage({consumerId, conversationId: convId})
  const {consumerCountryCode, consumerPhone, requestId, quoteDetail, refreshQuoteDetail, updateQuoteTag} = info
  // The reply to the chat's sign-in contains the id as well.
  const conversationId = info.conversationId ?? chat.currConvId ?? undefined
  const {
    conversation,
    connected,
    customerId,
    messages,
    appendPhoneRequestApprovedMessage,
    appendPhoneRequestWaitingMessage,
    refreshMessages,
  } = chat

  usePageView('Chat', 'Lead')
  useClearUnreadCount(customerId)
  useOnGoBack(conversation.discardDraft)

  const [hasConnected, setHasConnected] = useState(false)
  if (connected && !hasConnected) setHasConnected(true)

  const withdrawal = useWithdrawal(conversationId, chat.updateDeletedMessage)
  const [isPhoneCopied, setIsPhoneCopied] = useState(false)
  const hasNotice = isPhoneCopied || withdrawal.isNoticeShown
  const closeCopied = useCallback(() => setIsPhoneCopied(false), [])
  const feedback = useRef<QuoteFeedbackHandle>(null)
  const [promptHeight, setPromptHeight] = useState(0)
  // When the keyboard leaves little room, the quote panel and the feedback prompt would cover the messages.
  const [isCramped, onListLayout] = useIsCramped()

  const context = useMemo(
    () => ({
      connected,
      requestId,
      consumerId: customerId ?? '',
      consumerCountryCode,
      consumerPhone,
      isCramped,
      quoteDetail,
      refreshQuoteDetail,
      updateQuoteTag,
      appendPhoneRequestApprovedMessage,
      appendPhoneRequestWaitingMessage,
      refreshMessages,
    }),
    [
      connected,
      requestId,
      customerId,
      consumerCountryCode,
      consumerPhone,
      isCramped,
      quoteDetail,
      refreshQuoteDetail,
      updateQuoteTag,
      appendPhoneRequestApprovedMessage,
      appendPhoneRequestWaitingMessage,
      refreshMessages,
    ],
  )
  const phone = useMemo(
    () => ({
      consumerInfo: {consumerId: customerId ?? '', countryCode: consumerCountryCode, phone: consumerPhone},
      onCallPress: () => feedback.current?.triggerCustomerEngagedMisConductFeedback(),
      onPhoneCopied: () => setIsPhoneCopied(true),
    }),
    [customerId, consumerCountryCode, consumerPhone],
  )

  return (
    <ChatScreenProvider extraValues={context}>
      <KeyboardAvoidingView style={styles.screen}>
        <Navbar
          consumerId={customerId}
          convId={conversationId}
          receiverInfo={chat.receiverInfo}
          quoteDetail={quoteDetail}
          dealBought={info.dealBought}
          dealTransDetail={info.dealTransDetail}
          defaultSelectedQuotedId={defaultSelectedQuotedId}
          defaultSelectedOrderId={defaultSelectedOrderId}
        />
        <View style={styles.body}>
          {hasConnected ? (
            <MediaViewerProvider>
              <MessageMenuProvider conversationId={conversationId} onDeletePress={withdrawal.showConfirm}>
                <SendAgainContext value={chat.sendAgain}>
                  <View style={styles.list} onLayout={onListLayout}>
                    <ConversationList
                      messages={messages}
                      hasOlder={chat.hasOlder}
                      isFetching={chat.isFetching}
                      error={chat.historyError}
                      onLoadOlder={chat.fetchNextPage}
                      phone={phone}
                      spaceAbove={requestId ? QUOTE_PANEL_HEIGHT : 0}
                      spaceBelow={isCramped ? 0 : promptHeight}
                    />
                  </View>
                </SendAgainContext>
                <View style={styles.footer}>
                  {isPhoneCopied && <CopiedToastMessage onClose={closeCopied} />}
                  {withdrawal.isNoticeShown && <MessageDeletedSnackbar onDismiss={withdrawal.dismissNotice} />}
                  <View
                    style={[styles.prompt, isCramped && styles.hidden, hasNotice && styles.invisible]}
                    onLayout={({nativeEvent}) => setPromptHeight(nativeEvent.layout.height)}
                  >
                    <QuoteFeedbackPrompt ref={feedback} quoteDetail={quoteDetail} receiverId={customerId} />
                  </View>
                </View>
                <InputToolBarSection
                  draft={conversation.draft()}
                  onDraft={conversation.saveDraft}
                  voice={conversation.voice}
                  onSend={chat.onSend}
                  onSendAttachment={chat.onSendAttachment}
                  onSendFiles={chat.sendFiles}
                />
              </MessageMenuProvider>
            </MediaViewerProvider>
          ) : (
            !chat.hasGivenUp && <EntryLoading fullscreen size="small" position="center" />
          )}
          {(hasConnected ? !connected : chat.hasGivenUp) && (
            <ReconnectOverlay loading={chat.reconnecting} onReconnectPress={chat.reconnectWebsocket} />
          )}
          <SafeBottom />
        </View>
      </KeyboardAvoidingView>
      <DeleteMessageConfirm
        visible={withdrawal.isConfirmShown}
        onConfirm={withdrawal.confirm}
        onCancel={withdrawal.cancel}
      />
    </ChatScreenProvider>
  )
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: colorTokens.grey5},
  body: {flex: 1, backgroundColor: colorTokens.white},
  list: {flex: 1},
  // Notices overlay the end of the list; the footer itself has no height.
  footer: {zIndex: 1},
  prompt: {position: 'absolute', left: 0, right: 0, bottom: 0, pointerEvents: 'box-none'},
  hidden: {display: 'none'},
  // While a notice covers it. It keeps its height, so that the messages above don't move.
  invisible: {opacity: 0, pointerEvents: 'none'},
})
