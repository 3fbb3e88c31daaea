import {differenceInCalendarDays} from '@/Component/dateUtils'
import {clock} from '@/platform/clock'
import type {NotificationItem} from './requests'

const SECTIONS = ['today', 'yesterday', 'pastTwoDays', 'past'] as const
export type DaySection = (typeof SECTIONS)[number]

/** A section's heading, or a notification beneath it. */
export type NotificationRow = DaySection | NotificationItem

/** Puts a heading over each day's notifications, which come newest first. */
export function toRows(notifications: readonly NotificationItem[]): NotificationRow[] {
  const now = new Date(clock.now())
  let reached = -1
  return notifications.flatMap((notification): NotificationRow[] => {
    // The back end's clock may be ahead of the phone's.
    const age = Math.min(Math.max(differenceInCalendarDays(now, notification.created), 0), SECTIONS.length - 1)
    const section = SECTIONS[age]
    if (!section || age <= reached) return [notification]
    reached = age
    return [section, notification]
  })
}
