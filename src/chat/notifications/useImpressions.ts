import {useEffect, useState} from 'react'
import {getIsAuthenticated, UniversalTracker, useAppSelector} from '@/core'
import type {NotificationSection} from './daySections'
import type {NotificationItem} from './requests'

/** Notifications by their place in the order in which the pro came to see them. */
export type Places = ReadonlyMap<NotificationItem['id'], number>

/** A notification as the analytics know it. */
export const promotionOf = ({id, subject}: NotificationItem, places: Places) => ({
  item_id: id,
  item_name: subject?.slice(0, 10),
  creative_name: 'notification',
  creative_slot: `notification-${places.get(id)}`,
})

/** Counts each notification once when it comes into the list. */
export function useImpressions(sections: readonly NotificationSection[]): Places {
  const isAuthenticated = useAppSelector(getIsAuthenticated)
  const [places] = useState(() => new Map<NotificationItem['id'], number>())

  useEffect(() => {
    if (!isAuthenticated) places.clear()
  }, [isAuthenticated, places])

  useEffect(() => {
    const fresh = sections.flatMap(({data}) => data).filter(({id}) => !places.has(id))
    if (fresh.length === 0) return
    for (const {id} of fresh) places.set(id, places.size + 1)
    UniversalTracker.logFirebaseECommence(
      'view_item',
      fresh.map(one => promotionOf(one, places)),
      undefined,
      true,
    )
  }, [sections, places])

  return places
}
