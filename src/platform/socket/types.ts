export interface Socket {
  /** Does nothing unless the line is open. */
  send(text: string): void
  close(): void
}
export interface SocketListeners {
  onOpen(): void
  onMessage(text: string): void
  onError(): void
  onClose(): void
}
/** No listener is called any more after `close` was called on the socket. */
export type OpenSocket = (address: string, listeners: SocketListeners) => Socket
