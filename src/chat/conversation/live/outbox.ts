/** What a "sendMessage" frame asks for: a text, or an uploaded file. */
export type MessageRequest = {message: string} | {attachmentUrl: string; [field: string]: unknown}

interface OwnMessage {
  id: string
  request: MessageRequest
}

/**
 * The pro's messages on their way, in order. The service answers in the same order and without our ids, so
 * each answer belongs to the oldest message that was written on the present line.
 */
export function createOutbox(write: (request: MessageRequest) => boolean) {
  let waiting: OwnMessage[] = []
  let written: OwnMessage[] = []
  /** Written on a line that broke before the answer: only the history can tell whether they arrived. */
  let unsure: OwnMessage[] = []

  function flush() {
    while (!unsure.length && waiting[0] && write(waiting[0].request)) written.push(waiting.shift()!)
  }

  return {
    send(request: MessageRequest, id: string) {
      waiting.push({id, request})
      flush()
    },
    /** The local id that the next answer, a yes or a no, belongs to. */
    answered: (): string | undefined => written.shift()?.id,
    /** A new line: gives the ids to look for in the history. While there are any, nothing is sent before them. */
    signedIn(): string[] {
      unsure = [...unsure, ...written]
      written = []
      flush()
      return unsure.map(({id}) => id)
    },
    /** With the history read, what did not arrive is sent again. */
    settle(arrived: ReadonlySet<string>) {
      waiting = [...unsure.filter(({id}) => !arrived.has(id)), ...waiting]
      unsure = []
      flush()
    },
    /** Without it nobody knows: rather unsent than sent twice. */
    giveUpUnsure() {
      unsure = []
      flush()
    },
  }
}
