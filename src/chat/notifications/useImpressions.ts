import {useEffect, useState} from 'react'
import {getIsAuthenticated, UniversalTracker, useAppSelector} from '@/core'
import type {NotificationSection} from './daySections'
import type {NotificationItem} from './requests'

/** The position of each notification, by id, in the order in which they were first listed. */
export type Places = ReadonlyMap<NotificationItem['id'], number>

/** A notification as the analytics know it. */
export const promotionOf = ({id, subject}: NotificationItem, places: Places) => ({
  item_id: id,
  item_name: subject?.slice(0, 10),
  creative_name: 'notification',
  creative_slot: `notification-${places.get(id)}`,
})

/** Reports each notification to the analytics once, when it first comes into the list. */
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
