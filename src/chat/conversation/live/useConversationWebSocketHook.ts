import {useIsFocused} from '@react-navigation/native'
import {useEffect, useState} from 'react'
import {getUser, triggerError, useAppDispatch, useAppSelector} from '@/core'
import {openTalk} from './talks'

interface ConversationIds {
  conversationId?: string
  /** The customer's user id. */
  receiver?: string
}

/**
 * The live state of one conversation: connected while the screen is open, and marking messages as read while it is in
 * focus.
 */
export function useConversationWebSocketHook(ids: ConversationIds) {
  const dispatch = useAppDispatch()
  const userId = useAppSelector(state => getUser(state)?.userId)
  const open = () =>
    openTalk(
      {userId, ...ids},
      (errorMessage, secondaryAction) => void dispatch(triggerError({errorMessage, secondaryAction})),
    )
  const [talk, setTalk] = useState(open)
  // A conversation that was opened after the session had ended has no user: it starts again after the sign-in.
  if (userId && !talk.ids.userId) setTalk(open)
  useEffect(() => talk.enter(), [talk])

  const isFocused = useIsFocused()
  useEffect(() => (isFocused ? talk.focus() : undefined), [talk, isFocused])
  return talk
}
