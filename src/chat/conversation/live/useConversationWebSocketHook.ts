import {useIsFocused} from '@react-navigation/native'
import {useEffect, useState} from 'react'
import {getUser, triggerError, useAppDispatch, useAppSelector} from '@/core'
import {openTalk} from './talks'

interface ConversationIds {
  conversationId?: string
  /** The customer's user id. */
  receiver?: string
}

/** The pro's talk with one customer. Its line is open as long as the screen; what comes is read while the pro looks at it. */
export function useConversationWebSocketHook(ids: ConversationIds) {
  const dispatch = useAppDispatch()
  const userId = useAppSelector(state => getUser(state)?.userId)
  const [talk] = useState(() =>
    openTalk({userId, ...ids}, (errorMessage, wayOn) => void dispatch(triggerError({errorMessage, wayOn}))),
  )
  useEffect(() => talk.enter(), [talk])

  const isFocused = useIsFocused()
  useEffect(() => (isFocused ? talk.look() : undefined), [talk, isFocused])
  return talk
}
