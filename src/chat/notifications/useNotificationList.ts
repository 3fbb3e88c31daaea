import {useIsFocused} from '@react-navigation/native'
import {useEffect, useEffectEvent, useMemo, useRef, useState} from 'react'
import {useIsReFocused} from '@/Component/hooks'
import {fetchNotificationStatus, useAppDispatch, useAppSelector} from '@/core'
import type {ErrorRecord} from '@/core'
import {clock} from '@/platform/clock'
import {toRows} from './daySections'
import {getNotifications, getPinnedNotifications, PAGE_SIZE} from './requests'
import type {NotificationFilter, NotificationItem} from './requests'
import {selectUnreadNotifications} from './selectors'

interface HeldList {
  filter: NotificationFilter
  items: NotificationItem[]
  /** Of the last page. */
  offset: number
  totalCount: number
}

/** What moved down a page while new ones came in on top shows once. */
const joined = (held: readonly NotificationItem[], page: readonly NotificationItem[]) =>
  [...held, ...page.filter(({id}) => !held.some(item => item.id === id))]

/** The back end is asked for the pinned ones as well, though no screen shows them yet. */
const askForPinned = () => void getPinnedNotifications().catch(() => {})

/** The notifications of one kind with everything that loads them: opening, coming back, new ones, scrolling on. */
export function useNotificationList(filter: NotificationFilter) {
  const dispatch = useAppDispatch()
  const unread = useAppSelector(selectUnreadNotifications)
  const isFocused = useIsFocused()
  const isReFocused = useIsReFocused()
  const [held, setHeld] = useState<HeldList>()
  const [isFetching, setIsFetching] = useState(true)
  const [error, setError] = useState<ErrorRecord>()
  const hasLoaded = useRef(false)
  // Only the reply to the newest request counts: an older one belongs to another filter, or to an older list.
  const newest = useRef(0)

  const load = async (offset: number) => {
    const number = ++newest.current
    setIsFetching(true)
    await new Promise<void>(resolve => void clock.afterInteractions(resolve))
    if (number !== newest.current) return
    const outcome = await getNotifications(offset, filter).then(
      reply => ({reply}),
      (failure: ErrorRecord) => ({failure}),
    )
    hasLoaded.current = true
    if (number !== newest.current) return
    setIsFetching(false)
    if ('failure' in outcome) {
      setError(outcome.failure)
      // Rows of another kind must not stand under this filter.
      setHeld(current => current?.filter === filter ? current : undefined)
      return
    }
    const {data: page = [], offset: pageOffset = 0, totalCount = 0} = outcome.reply
    setError(undefined)
    setHeld(current => ({
      filter,
      items: current && pageOffset > 0 ? joined(current.items, page) : page,
      offset: pageOffset,
      totalCount,
    }))
  }

  const refresh = () => void load(0)
  const refreshAll = () => {
    askForPinned()
    refresh()
  }

  useEffect(askForPinned, [])
  const changeFilter = useEffectEvent(refresh)
  useEffect(() => changeFilter(), [filter])

  const comeBack = useEffectEvent(() => {
    if (!hasLoaded.current) return
    refreshAll()
    dispatch(fetchNotificationStatus())
  })
  useEffect(() => {
    if (isReFocused) comeBack()
  }, [isReFocused])

  const showNew = useEffectEvent(() => {
    if (isFocused && hasLoaded.current) refreshAll()
  })
  useEffect(() => {
    if (unread > 0) showNew()
  }, [unread])

  const fetchMore = () => {
    if (!held || isFetching || held.totalCount < held.offset + PAGE_SIZE) return
    const isLongFirstPage = held.offset === 0 && held.items.length > PAGE_SIZE
    void load(isLongFirstPage ? held.items.length : held.offset + PAGE_SIZE)
  }

  const notifications = held?.items
  const rows = useMemo(() => toRows(notifications ?? []), [notifications])
  return {rows, isFetching, error, refresh, refreshAll, fetchMore}
}
