import {useCallback, useEffect, useRef, useState} from 'react'
import {LINE_CLOSED, openChatLine} from './chatLine'
import type {ChatLine, ReplyFrame} from './chatLine'

interface LineListeners {
  onSignedIn: () => void
  onReceived: (frame: ReplyFrame) => void
  onError: (frame: ReplyFrame) => void
}

/** Holds the connection to one conversation for as long as its screen is open. */
export function useWebSocketHook(conversationId: string | undefined, receiver: string | undefined, listeners: LineListeners) {
  const [state, setState] = useState(LINE_CLOSED)
  const line = useRef<ChatLine>(undefined)
  const latest = useRef(listeners)
  useEffect(() => {
    latest.current = listeners
  })

  useEffect(() => {
    const opened = openChatLine({
      conversationId,
      receiver,
      userType: 'S',
      onChange: setState,
      onSignedIn: () => latest.current.onSignedIn(),
      onReceived: frame => latest.current.onReceived(frame),
      onError: frame => latest.current.onError(frame),
    })
    line.current = opened
    return () => opened.close()
  }, [conversationId, receiver])

  const send = useCallback<ChatLine['send']>(frame => line.current?.send(frame) ?? false, [])
  const reconnectWebsocket = useCallback(() => line.current?.reconnect(), [])
  return {...state, send, reconnectWebsocket}
}
