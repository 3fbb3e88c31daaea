import type {FlashListProps} from '@shopify/flash-list'
import {useCallback, useMemo} from 'react'
import {FormattedMessage} from 'react-intl'
import {useStore} from 'react-redux'
import {ListFooter} from '@/Component/lists/ListFooter'
import {RowList} from '@/Component/lists/RowList'
import {EmptyQuotesPicture} from '@/Component/pictures/pictures'
import {updateNotificatoinStatus, useAppSelector} from '@/core'
import type {RootState} from '@/core'
import {ListPlaceholder} from '../../components/ListPlaceholder'
import {selectUnreadChats} from '../../notifications/selectors'
import {useConversationFilters} from '../ConversationListContext'
import {openChat} from '../openChat'
import type {Conversation} from '../requests'
import {conversationListMessages} from '../texts'
import {useConversationList} from '../useConversationList'
import {ListItem} from './ListItem'

interface RowInputs {
  locale: string
  open: (conversation: Conversation) => void
}

/** The conversations of one profile, or of all. */
export function ListResult() {
  const {selectedProfileId} = useConversationFilters()
  const {conversations, isFetching, isLoading, hasNextPage, isFetchNextPageError, error, listRef, refresh, fetchMore} =
    useConversationList(selectedProfileId)
  const locale = useAppSelector(state => state.intl.localeDisplay)
  const open = useOpenConversation()
  const rowInputs = useMemo<RowInputs>(() => ({locale, open}), [locale, open])
  if (isLoading) return <ListPlaceholder loading onRetry={refresh} />

  return (
    <RowList
      listRef={listRef}
      data={conversations}
      extraData={rowInputs}
      renderItem={renderItem}
      keyExtractor={keyExtractor}
      isLoading={isFetching}
      onRefresh={refresh}
      onEndReached={fetchMore}
      onEndReachedThreshold={0.3}
      footer={
        conversations.length > 0 && (
          <ListFooter
            isFetching={isFetching && hasNextPage}
            hasMore={hasNextPage}
            error={isFetchNextPageError ? error : undefined}
            onRetry={fetchMore}
          />
        )
      }
      empty={
        <ListPlaceholder
          picture={<EmptyQuotesPicture />}
          text={<FormattedMessage {...conversationListMessages.noMessage} />}
          error={error}
          onRetry={refresh}
        />
      }
    />
  )
}

const keyExtractor = ({conversationId}: Conversation) => String(conversationId)
const renderItem: FlashListProps<Conversation>['renderItem'] = ({item, extraData}) => {
  const {locale, open} = extraData as RowInputs
  return <ListItem conversation={item} locale={locale} onPress={open} />
}

/** Opens a conversation and takes its unread messages off the tab's badge at once. */
function useOpenConversation() {
  const store = useStore<RootState>()
  return useCallback(
    (conversation: Conversation) => {
      const {unreadCount = 0} = conversation
      const unread = selectUnreadChats(store.getState())
      if (unreadCount > 0 && unread > 0) {
        store.dispatch(updateNotificatoinStatus({unreadChatMessages: Math.max(0, unread - unreadCount)}))
      }
      openChat(conversation)
    },
    [store],
  )
}
