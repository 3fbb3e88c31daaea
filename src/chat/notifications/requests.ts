import {getApi} from '@/core'
import {clock} from '@/platform/clock'

export interface NotificationItem {
  id: number | string
  /** "DTS" is about a deal that a customer bought, "PROMOC" a promotion. */
  type: string
  subject?: string
  contentAbbr?: string
  fromName?: string
  /** A web address, a path of the app, or nothing. */
  targetUrl?: string
  viewed: boolean
  /** Date and time without an offset, read as the phone's local time. */
  created: string
  coverImageUrl?: string
  dealTransId?: string
}

/** One notification in full. */
export interface Announcement {
  subject?: string
  created?: string
  content?: string
  coverImageUrl?: string
  targetUrl?: string
}

/** "all" has no chip: it is chosen by pressing the selected chip again. */
export type NotificationFilter = 'all' | 'unread' | 'serv' | 'promo' | 'sys' | 'qi' | 'deal'

/** Which of the maker's apps this is: each has its own notifications. */
export type NotificationUser = 'supplier' | 'merchant' | 'consumer' | (string & {})

/** Adds the kind of app and the filter to a list's query. */
export const mapParams = (params: object, userType: NotificationUser, filter?: NotificationFilter) => ({
  ...params,
  ...(filter === 'unread' ? {unread: true} : filter && {type: filter}),
  ...(userType !== 'merchant' && {consumer: userType === 'consumer'}),
})

/** Waits until a screen has slid in: a reply during the transition would make it stutter. */
const interactionsEnded = () => new Promise<void>(resolve => void clock.afterInteractions(resolve))

export async function getNotifications(params: object) {
  await interactionsEnded()
  return getApi<NotificationItem[]>('/api/v2/insite/messages', {params: {...params}})
}

export const notificationPath = (id: number | string) => `/api/insite/message/${encodeURIComponent(id)}`

export async function getAnnouncement(id: number | string) {
  await interactionsEnded()
  return getApi<Announcement>(notificationPath(id))
}
