/** One row of the message centre: what was said last with one customer. */
export interface Conversation {
  conversationId: number | string
  /** The customer's user id. */
  partnerId: string
  partnerName: string
  partnerLogoUrl?: string
  categoryLabel?: string
  lastMessage?: string
  /** ISO 8601, with a space or a "T" between day and time. */
  lastMessageSendDate?: string
  lastMessageViewed?: boolean
  unreadCount?: number
}
