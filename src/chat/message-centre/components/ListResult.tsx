import type {FlashListProps} from '@shopify/flash-list'
import {useCallback, useMemo} from 'react'
import {FormattedMessage} from 'react-intl'
import {useStore} from 'react-redux'
import {EndOfList} from '@/Component/lists/EndOfList'
import {FlashList} from '@/Component/lists/FlashList'
import {ListRefresh} from '@/Component/lists/ListRefresh'
import {ListFooterLoading} from '@/Component/waiting/ListFooterLoading'
import {EmptyQuotesPicture} from '@/Component/pictures/pictures'
import {updateNotificatoinStatus, useAppSelector} from '@/core'
import type {RootState} from '@/core'
import {ListPlaceholder} from '../../components/ListPlaceholder'
import {selectUnreadChats} from '../../notifications/selectors'
import {useConversationChoice} from '../ConversationListContext'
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
  const {selectedProfileId} = useConversationChoice()
  const {conversations, isFetching, isLoading, hasNextPage, error, listRef, refresh, fetchMore} =
    useConversationList(selectedProfileId)
  const locale = useAppSelector(state => state.intl.localeDisplay)
  const open = useOpenConversation()
  const rowInputs = useMemo<RowInputs>(() => ({locale, open}), [locale, open])
  if (isLoading) return <ListPlaceholder loading />

  const Footer = isFetching ? (hasNextPage ? ListFooterLoading : null) : hasNextPage ? null : EndOfList

  return (
    <FlashList
      ref={listRef}
      data={conversations}
      extraData={rowInputs}
      renderItem={renderItem}
      keyExtractor={({conversationId}) => String(conversationId)}
      refreshControl={<ListRefresh isLoading={isFetching} onRefresh={refresh} />}
      onEndReached={fetchMore}
      onEndReachedThreshold={0.3}
      // New messages come on top, and that is where the pro looks for them.
      maintainVisibleContentPosition={{disabled: true}}
      ListFooterComponent={conversations.length > 0 ? Footer : null}
      ListEmptyComponent={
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

const renderItem: FlashListProps<Conversation>['renderItem'] = ({item, extraData}) => {
  const {locale, open} = extraData as RowInputs
  return <ListItem conversation={item} locale={locale} onPress={open} />
}

/** What is read by opening it leaves the count on the tab at once. */
function useOpenConversation() {
  const store = useStore<RootState>()
  return useCallback((conversation: Conversation) => {
    const {unreadCount = 0} = conversation
    const unread = selectUnreadChats(store.getState())
    if (unreadCount > 0 && unread > 0) {
      store.dispatch(updateNotificatoinStatus({unreadChatMessages: Math.max(0, unread - unreadCount)}))
    }
    openChat(conversation)
  }, [store])
}
