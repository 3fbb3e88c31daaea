import {useIsFocused} from '@react-navigation/native'
import {useCallback, useEffect, useRef} from 'react'
import {triggerError, useAppDispatch} from '@/core'
import {appState} from '@/platform/app-state'
import type {ChatMessage} from '../../requests'
import type {Talk} from './talk'
import {useWebSocketHook} from './useWebSocketHook'

interface ConversationLineOptions {
  conversationId?: string
  receiver?: string
  userType: 'S'
  talk: Talk
  /** The talk that goes on here, by the conversation that the sign-in named. */
  resume: (conversationId: string | null) => Talk
  /** An answer to an own message comes with the local id that the message was sent under. */
  onMessageReceived: (data: ChatMessage, localId?: string) => void
  /** After each sign-in, the first and all later ones. */
  onSignedIn: () => void
}

/** Messages to and from one conversation, with the receipts for what the pro has read. */
export function useConversationWebSocketHook(options: ConversationLineOptions) {
  const {talk, resume, onMessageReceived, onSignedIn, ...ids} = options
  const {list, outbox, userId} = talk
  const dispatch = useAppDispatch()
  const isFocused = useIsFocused()
  const isRead = useRef(isFocused)

  const {send, ...line} = useWebSocketHook({
    ...ids,
    userId,
    onSignedIn: id => {
      resume(id).outbox.signedIn()
      onSignedIn()
    },
    onReceived: ({action, data}) => {
      if (action === 'sendMessage') onMessageReceived(data as ChatMessage, outbox.answered())
      if (action !== 'receiveMessage') return
      onMessageReceived(data as ChatMessage)
      if (isRead.current && appState.current() === 'active') tellRead()
    },
    onError: ({action, errorMessage}) => {
      // The refused message takes its own id along, or the next answer would get it.
      const refusedId = action === 'sendMessage' ? outbox.refused() : undefined
      if (refusedId) list.setRefused(refusedId, true)
      dispatch(triggerError({errorMessage}))
    },
  })
  useEffect(() => outbox.connect(request => send({action: 'sendMessage', request})), [outbox, send])
  const tellRead = useCallback(() => void send({action: 'readMessage'}), [send])

  useEffect(() => {
    isRead.current = isFocused
    if (!isFocused) return
    // Before the first sign-in there is no line to tell it on, and that is as it should be.
    tellRead()
    return appState.onChange(status => {
      if (status === 'active') tellRead()
    })
  }, [isFocused, tellRead])

  return line
}
