/** One row of the message centre: a customer and the last message. */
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
