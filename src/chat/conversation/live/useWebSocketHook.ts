import {useCallback, useEffect, useEffectEvent, useRef, useState} from 'react'
import {appState} from '@/platform/app-state'
import {network} from '@/platform/network'
import {LINE_CLOSED, openChatLine} from './chatLine'
import type {ChatLine, LineOptions} from './chatLine'

/** Holds the connection to one conversation for as long as its screen is open. */
export function useWebSocketHook(options: Omit<LineOptions, 'onChange'>) {
  const {conversationId, receiver, userType, userId} = options
  const [state, setState] = useState(LINE_CLOSED)
  const line = useRef<ChatLine>(undefined)
  const newest = useEffectEvent(() => options)

  useEffect(() => {
    const opened = openChatLine({
      conversationId,
      receiver,
      userType,
      userId,
      onChange: setState,
      onSignedIn: id => newest().onSignedIn(id),
      onReceived: frame => newest().onReceived(frame),
      onError: frame => newest().onError(frame),
    })
    line.current = opened
    return () => opened.close()
  }, [conversationId, receiver, userType, userId])

  useEffect(() => {
    const wakeIf = (isTime: boolean) => {
      if (isTime) line.current?.wake()
    }
    const releases = [
      network.onChange(isReachable => wakeIf(isReachable === true)),
      appState.onChange(status => wakeIf(status === 'active')),
    ]
    return () => releases.forEach(release => release())
  }, [])

  const send = useCallback<ChatLine['send']>(frame => line.current?.send(frame) ?? false, [])
  const reconnectWebsocket = useCallback(() => line.current?.reconnect(), [])
  return {...state, send, reconnectWebsocket}
}
