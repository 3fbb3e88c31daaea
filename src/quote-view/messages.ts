export interface QuoteChatMessage {
  senderId: string
  /** Unix seconds. */
  timestamp: number
  /** The other party has read it. */
  viewed?: boolean
  /** A message from the marketplace itself. */
  system?: boolean
  /** Of system messages: "SUPPLIER_ASK_VIEW_PHONE", "HIRED", "INVITE_RATE"… */
  status?: string
  type?: 'TEXT' | 'IMAGE' | 'PDF' | 'RICH_TEXT'
  message?: string
  attachmentUrl?: string
  richMessage?: {
    subject?: string
    description?: string
    priceType?: string
    /** Cents. */
    price?: number
    unit?: {label?: string}
  }
}

/** Messages have no ids: they are identified by sender, time and content. */
const identityOf = ({
  senderId,
  timestamp,
  system,
  status,
  type,
  message,
  attachmentUrl,
  richMessage,
}: QuoteChatMessage) =>
  JSON.stringify([senderId, timestamp, system ? status : type, message, attachmentUrl, richMessage])

interface Merged {
  /** Newest first. */
  messages: QuoteChatMessage[]
  /** Those that were not in the chat before. */
  added: QuoteChatMessage[]
}

/**
 * Merges both lists. A reply may repeat current messages in a newer state, and may arrive after a later one. Equal
 * messages that were sent in the same second stay separate.
 */
export function mergeMessages(current: readonly QuoteChatMessage[], arrived: readonly QuoteChatMessage[]): Merged {
  const moments = new Set(arrived.map(({timestamp}) => timestamp))
  const unmatched = new Map<string, QuoteChatMessage[]>()
  const others: QuoteChatMessage[] = []
  for (const message of current) {
    // Most messages of a long chat have other times, and needn't be compared.
    if (!moments.has(message.timestamp)) {
      others.push(message)
      continue
    }
    const identity = identityOf(message)
    const same = unmatched.get(identity)
    if (same) same.push(message)
    else unmatched.set(identity, [message])
  }
  const added = arrived.filter(message => !unmatched.get(identityOf(message))?.pop())
  const messages = [...arrived, ...[...unmatched.values()].flat(), ...others]
  return {messages: messages.sort((a, b) => b.timestamp - a.timestamp), added}
}
