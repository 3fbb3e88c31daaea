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
  let heard: SocketListeners | null = listeners
  const socket: OpenedSocket = {
    address,
    sent: [],
    isOpen: false,
    open: () => {
      socket.isOpen = true
      heard?.onOpen()
    },
    say: message => heard?.onMessage(typeof message === 'string' ? message : JSON.stringify(message)),
    drop: () => {
      socket.isOpen = false
      heard?.onClose()
    },
    fail: () => {
      heard?.onError()
      socket.drop()
    },
  }
  fakeSockets.opened.push(socket)
  return {
    send: text => {
      if (socket.isOpen) socket.sent.push(text)
    },
    close: () => {
      heard = null
      socket.isOpen = false
    },
  }
}

export type * from './types'
