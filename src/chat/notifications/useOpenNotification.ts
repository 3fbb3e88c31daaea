import {useCallback, useState} from 'react'
import {UniversalTracker, useAppDispatch} from '@/core'
import {openNotification} from './actions'
import {appEventHook} from './requestHooks'
import type {NotificationItem} from './requests'
import {promotionOf} from './useImpressions'
import type {Positions} from './useImpressions'

type Ids = ReadonlySet<NotificationItem['id']>

/** Opens notifications and remembers which ones, since the list still holds them as unread. */
export function useOpenNotification(positions: Positions) {
  const dispatch = useAppDispatch()
  const [, , sendViewed] = appEventHook('VN')
  const [opened, setOpened] = useState<Ids>(new Set())

  const open = useCallback(
    (notification: NotificationItem, isUnread: boolean) => {
      const {id} = notification
      if (isUnread) {
        sendViewed({id})
        setOpened(ids => new Set(ids).add(id))
      }
      const details = {item_id: id, content_type: 'Notification'}
      UniversalTracker.logFirebaseECommence('select_content', promotionOf(notification, positions), details, true)
      dispatch(openNotification(notification))
    },
    [dispatch, positions, sendViewed],
  )

  return {opened, open}
}
