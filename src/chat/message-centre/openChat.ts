import {navigationService} from '@/core'
import type {Conversation} from './requests'

export const openChat = ({partnerId}: Conversation) =>
  navigationService.navigate({routeName: 'ChatScreen', params: {consumerId: partnerId}})
