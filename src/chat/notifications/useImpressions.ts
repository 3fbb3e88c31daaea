import {useEffect, useState} from 'react'
import {getIsAuthenticated, UniversalTracker, useAppSelector} from '@/core'
import type {NotificationSection} from './daySections'
import type {NotificationItem} from './requests'

/** The position of each notification, by id, in the order in which they were first listed. */
export type Positions = ReadonlyMap<NotificationItem['id'], number>

/** A notification in the form that the analytics expect. */
export const promotionOf = ({id, subject}: NotificationItem, positions: Positions) => ({
  item_id: id,
  item_name: subject?.slice(0, 10),
  creative_name: 'notification',
  creative_slot: `notification-${positions.get(id)}`,
})

/** Reports each notification to the analytics once, when it first comes into the list. */
export function useImpressions(sections: readonly NotificationSection[]): Positions {
  const isAuthenticated = useAppSelector(getIsAuthenticated)
  const [positions] = useState(() => new Map<NotificationItem['id'], number>())

  useEffect(() => {
    if (!isAuthenticated) positions.clear()
  }, [isAuthenticated, positions])

  useEffect(() => {
    const added = sections.flatMap(({data}) => data).filter(({id}) => !positions.has(id))
    if (added.length === 0) return
    for (const {id} of added) positions.set(id, positions.size + 1)
    UniversalTracker.logFirebaseECommence(
      'view_item',
      added.map(notification => promotionOf(notification, positions)),
      undefined,
      true,
    )
  }, [sections, positions])

  return positions
}
