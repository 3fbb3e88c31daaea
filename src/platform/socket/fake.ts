import type {OpenSocket, SocketListeners} from './types'

export interface OpenedSocket {
  address: string
  sent: string[]
  isOpen: boolean
  /** These functions act as the server. */
  open(): void
  say(message: unknown): void
  drop(): void
  fail(): void
}

export const fakeSockets = {opened: [] as OpenedSocket[]}

export const openSocket: OpenSocket = (address, listeners) => {
  let activeListeners: SocketListeners | null = listeners
  const socket: OpenedSocket = {
    address,
    sent: [],
    isOpen: false,
    open: () => {
      socket.isOpen = true
      activeListeners?.onOpen()
    },
    say: message => activeListeners?.onMessage(typeof message === 'string' ? message : JSON.stringify(message)),
    drop: () => {
      socket.isOpen = false
      activeListeners?.onClose()
    },
    fail: () => {
      activeListeners?.onError()
      socket.drop()
    },
  }
  fakeSockets.opened.push(socket)
  return {
    send: text => {
      if (socket.isOpen) socket.sent.push(text)
    },
    close: () => {
      activeListeners = null
      socket.isOpen = false
    },
  }
}

export type * from './types'
