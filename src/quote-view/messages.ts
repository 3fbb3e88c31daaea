/** One message of a quote's own chat, which asks and answers without a live line. */
export interface QuoteChatMessage {
  senderId: string
  /** Unix seconds. */
  timestamp: number
  /** The other party has read it. */
  viewed?: boolean
  /** A line of the marketplace itself. */
  system?: boolean
  /** Of system lines: "SUPPLIER_ASK_VIEW_PHONE", "HIRED", "INVITE_RATE"… */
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

/** These messages have no ids: what they say, by whom and when, tells them apart. */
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
  /** Those that were not known before. */
  added: QuoteChatMessage[]
}

/**
 * Both lists as one. A reply may repeat what is known, in a newer state, and may arrive after a later one; the same
 * words sent twice in one second stand twice in it and stay two.
 */
export function mergeMessages(known: readonly QuoteChatMessage[], arrived: readonly QuoteChatMessage[]): Merged {
  const moments = new Set(arrived.map(({timestamp}) => timestamp))
  const unmatched = new Map<string, QuoteChatMessage[]>()
  const others: QuoteChatMessage[] = []
  for (const message of known) {
    // A long chat is mostly of other times, and not worth a closer look.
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
