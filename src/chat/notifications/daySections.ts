import {differenceInCalendarDays} from '@/Component/texts/dateUtils'
import {clock} from '@/platform/clock'
import type {NotificationItem} from './requests'

const DAYS = ['today', 'yesterday', 'pastTwoDays', 'past'] as const

export interface NotificationSection {
  type: (typeof DAYS)[number]
  data: NotificationItem[]
}

/** Groups notifications, which come newest first, by day. */
export function daySections(notifications: readonly NotificationItem[]): NotificationSection[] {
  const now = new Date(clock.now())
  const sections: NotificationSection[] = []
  let currentAge = -1
  for (const notification of notifications) {
    // Negative where the back end's clock is ahead of the phone's.
    const days = differenceInCalendarDays(now, notification.created)
    // One without a readable time goes into the current section.
    const age = Number.isNaN(days) ? Math.max(currentAge, 0) : Math.min(Math.max(days, 0), DAYS.length - 1)
    const type = DAYS[age]
    if (type && age > currentAge) {
      currentAge = age
      sections.push({type, data: []})
    }
    sections.at(-1)?.data.push(notification)
  }
  return sections
}
