import {useIsFocused} from '@react-navigation/native'
import {useEffect, useEffectEvent, useRef} from 'react'
import {useIsReFocused} from '@/Component/hooks'
import {fetchNotificationStatus, useAppDispatch, useAppSelector} from '@/core'
import {notificationListHook} from './notificationListHook'
import type {NotificationFilter, NotificationUser} from './requests'
import {selectUnreadNotifications} from './selectors'

/** The list, re-fetched on return to it and when the unread count changes while it shows. */
export function useNotifications(userType: NotificationUser, filter: NotificationFilter) {
  const dispatch = useAppDispatch()
  const list = notificationListHook(userType, filter)

  const hasLoaded = useRef(false)
  useEffect(() => {
    if (!list.isFetching) hasLoaded.current = true
  }, [list.isFetching])

  const isReFocused = useIsReFocused()
  const comeBack = useEffectEvent(() => {
    if (!hasLoaded.current) return
    list.renew()
    dispatch(fetchNotificationStatus())
  })
  useEffect(() => {
    if (isReFocused) comeBack()
  }, [isReFocused])

  const unread = useAppSelector(selectUnreadNotifications)
  const isFocused = useIsFocused()
  const showNew = useEffectEvent(() => {
    if (isFocused && hasLoaded.current) list.renew()
  })
  useEffect(() => {
    if (unread > 0) showNew()
  }, [unread])

  return list
}
