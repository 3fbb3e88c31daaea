import {conversationMessageViewed, navigationService, useAppDispatch} from '@/core'
import {markChatRead} from '../queries'
import type {ProjectDetail} from '../requests'

/** Opens the customer's conversation. Its unread messages are taken off the tab's badge at once, and only once. */
export function useOpenChat({id, consumerId, unreadChatMessages = 0}: ProjectDetail) {
  const dispatch = useAppDispatch()
  return (quote?: {defaultSelectedQuotedId: string}) => {
    if (id && unreadChatMessages > 0) {
      dispatch(conversationMessageViewed(unreadChatMessages))
      markChatRead(id)
    }
    navigationService.navigate({routeName: 'ChatScreen', params: {consumerId, ...quote}})
  }
}
