/** No reply came. People read the message as it stands. */
export class OfflineError extends Error {
  readonly name = 'OfflineError'

  constructor() {
    super('Please check your connection: the network is offline.')
  }
}
