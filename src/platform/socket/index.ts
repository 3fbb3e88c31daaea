import type {OpenSocket} from './types'

export const openSocket: OpenSocket = (address, listeners) => {
  const socket = new WebSocket(address)
  let isClosed = false
  const unlessClosed = (listener: () => void) => () => {
    if (!isClosed) listener()
  }
  socket.onopen = unlessClosed(listeners.onOpen)
  socket.onerror = unlessClosed(listeners.onError)
  socket.onclose = unlessClosed(listeners.onClose)
  socket.onmessage = ({data}) => {
    // The server sends only text.
    if (!isClosed && typeof data === 'string') listeners.onMessage(data)
  }
  return {
    send: text => {
      if (socket.readyState === WebSocket.OPEN) socket.send(text)
    },
    close: () => {
      isClosed = true
      socket.close()
    },
  }
}

export type * from './types'
