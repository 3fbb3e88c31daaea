import type {OpenSocket, SocketListeners} from './types'

export interface OpenedSocket {
  address: string
  sent: string[]
  isOpen: boolean
  /** What the service does. */
  open(): void
  say(message: unknown): void
  drop(): void
  fail(): void
}

export const fakeSockets = {opened: [] as OpenedSocket[]}

export const openSocket: OpenSocket = (address, listeners) => {
  let heard: SocketListeners | null = listeners
  const line: OpenedSocket = {
    address,
    sent: [],
    isOpen: false,
    open: () => {
      line.isOpen = true
      heard?.onOpen()
    },
    say: message => heard?.onMessage(typeof message === 'string' ? message : JSON.stringify(message)),
    drop: () => {
      line.isOpen = false
      heard?.onClose()
    },
    fail: () => {
      heard?.onError()
      line.drop()
    },
  }
  fakeSockets.opened.push(line)
  return {
    send: text => {
      if (line.isOpen) line.sent.push(text)
    },
    close: () => {
      heard = null
      line.isOpen = false
    },
  }
}

export type * from './types'
