import {getApi, postApi} from '@/core'

export interface NotificationItem {
  id: number | string
  /** "DTS" is about a deal that a customer bought, "PROMOC" a promotion. */
  type: string
  subject: string
  contentAbbr?: string
  /** Who it is from. */
  fromName?: string
  /** A web address, a path of the app, or nothing. */
  targetUrl?: string
  viewed: boolean
  /** Date and time in the phone's own zone. */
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
}

/** "all" has no chip of its own. */
export type NotificationFilter = 'all' | 'qi' | 'deal' | 'promo' | 'sys'

export const PAGE_SIZE = 10

const PATH = '/api/v2/insite/messages'

export const getNotifications = (offset: number, type: NotificationFilter) =>
  getApi<NotificationItem[]>(PATH, {params: {offset, limit: PAGE_SIZE, type, consumer: false}})

export const getPinnedNotifications = () => getApi<NotificationItem[]>(PATH, {params: {top: 'true', consumer: false}})

export const readAllNotifications = () => postApi('/api/insite/messages/readall', {})

export const getAnnouncement = (id: number | string) =>
  getApi<Announcement>(`/api/insite/message/${encodeURIComponent(id)}`)

/** Tells the back end that a notification was opened. */
export const noteViewed = (id: number | string) => postApi('/api/event', {data: {code: 'VN', data: {id}}})
