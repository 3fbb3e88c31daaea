/** No reply came. The message is shown to the pro as it is. */
export class OfflineError extends Error {
  readonly name = 'OfflineError'

  constructor() {
    super('Please check your connection: the network is offline.')
  }
}
