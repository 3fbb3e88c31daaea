import {useIsFocused} from '@react-navigation/native'
import {useEffect, useState} from 'react'
import {useOnTurnTrue} from '@/Component/hooks'
import {getUser, triggerError, useAppDispatch, useAppSelector} from '@/core'
import type {ConversationIds} from './liveConversation'
import {openConversation} from './liveConversations'

/** The live state of a conversation. It is connected while the screen is open, and marks messages as read in focus. */
export function useConversationWebSocketHook(ids: Omit<ConversationIds, 'userId'>) {
  const dispatch = useAppDispatch()
  const userId = useAppSelector(state => getUser(state)?.userId)
  const open = () =>
    openConversation(
      {userId, ...ids},
      (errorMessage, secondaryAction) => void dispatch(triggerError({errorMessage, secondaryAction})),
    )
  const [conversation, setConversation] = useState(open)
  // A conversation that was opened after the session had ended belongs to no user: it is reopened after the sign-in.
  if (userId && !conversation.ids.userId) setConversation(open)
  useEffect(() => conversation.enter(), [conversation])
  // After signing in again: a connection that was refused because the session had ended is not retried automatically.
  useOnTurnTrue(userId !== undefined, conversation.wake)

  const isFocused = useIsFocused()
  useEffect(() => (isFocused ? conversation.focus() : undefined), [conversation, isFocused])
  return conversation
}
