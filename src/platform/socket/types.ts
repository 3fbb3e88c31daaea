export interface Socket {
  /** Does nothing unless the connection is open. */
  send(text: string): void
  close(): void
}
export interface SocketListeners {
  onOpen(): void
  onMessage(text: string): void
  onError(): void
  onClose(): void
}
/** After `close` no listener is called any more. */
export type OpenSocket = (address: string, listeners: SocketListeners) => Socket
