import {useIsFocused} from '@react-navigation/native'
import {useEffect, useEffectEvent, useRef} from 'react'
import {useIsReFocused} from '@/Component/hooks'
import {fetchNotificationStatus, useAppDispatch, useAppSelector} from '@/core'
import {notificationListHook} from './notificationListHook'
import type {NotificationFilter, NotificationUser} from './requests'
import {selectUnreadNotifications} from './selectors'

/** The list. It is re-fetched on return to it, and while it shows also when the unread count changes, except to 0. */
export function useNotifications(userType: NotificationUser, filter: NotificationFilter) {
  const dispatch = useAppDispatch()
  const list = notificationListHook(userType, filter)

  const hasLoaded = useRef(false)
  useEffect(() => {
    if (!list.isFetching) hasLoaded.current = true
  }, [list.isFetching])

  const isReFocused = useIsReFocused()
  const onReturn = useEffectEvent(() => {
    if (!hasLoaded.current) return
    list.refetchFirstPage()
    dispatch(fetchNotificationStatus())
  })
  useEffect(() => {
    if (isReFocused) onReturn()
  }, [isReFocused])

  const unread = useAppSelector(selectUnreadNotifications)
  const isFocused = useIsFocused()
  const onNewUnreadCount = useEffectEvent(() => {
    if (isFocused && hasLoaded.current) list.refetchFirstPage()
  })
  useEffect(() => {
    if (unread > 0) onNewUnreadCount()
  }, [unread])

  return list
}
