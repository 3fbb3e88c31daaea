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
export function createOutbox() {
  /** Where the messages go; false means that no line took it. */
  let write: (request: MessageRequest) => boolean = () => false

  let waiting: OwnMessage[] = []
  let written: OwnMessage[] = []
  /** Written on a line that broke before the answer: only the history can tell whether they arrived. */
  let unsure: OwnMessage[] = []
  /** The service would not take them; the pro may try again. */
  const refused = new Map<string, OwnMessage>()
  /** Until the history has told, nothing may overtake them. */
  let isHeld = false

  function flush() {
    while (!isHeld && waiting[0] && write(waiting[0].request)) written.push(waiting.shift()!)
  }

  return {
    connect(next: typeof write) {
      write = next
      flush()
    },
    /** Whether a message is still to be sent, or to be answered. */
    isSending: () => waiting.length + written.length + unsure.length > 0,
    isEmpty: () => waiting.length + written.length + unsure.length + refused.size === 0,

    send(request: MessageRequest, id: string) {
      waiting.push({id, request})
      flush()
    },
    /** The local id that the next answer belongs to. */
    answered: (): string | undefined => written.shift()?.id,
    /** The same for a refusal. */
    refused(): string | undefined {
      const message = written.shift()
      if (message) refused.set(message.id, message)
      return message?.id
    },
    sendAgain(id: string) {
      const message = refused.get(id)
      if (!message) return
      refused.delete(id)
      waiting.push(message)
      flush()
    },

    signedIn() {
      unsure = [...unsure, ...written]
      written = []
      isHeld = unsure.length > 0
      flush()
    },
    unsureIds: () => unsure.map(({id}) => id),
    /** Oldest first. The history may hold them already. */
    unansweredIds: () => [...unsure, ...written].map(({id}) => id),
    /** With the history read, what did not arrive is sent again. */
    settle(isStored: (id: string) => boolean) {
      waiting = [...unsure.filter(({id}) => !isStored(id)), ...waiting]
      unsure = []
      isHeld = false
      flush()
    },
    /** The history could not be read. Rather unsent for now than sent twice; new messages go out. */
    release() {
      isHeld = false
      flush()
    },
  }
}

export type Outbox = ReturnType<typeof createOutbox>
