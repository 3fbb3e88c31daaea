import {replaceEqualDeep} from '@tanstack/react-query'
import {useEffect, useEffectEvent, useMemo, useRef, useState} from 'react'
import {pagesBy} from '@/core'
import type {ErrorRecord} from '@/core'
import {daySections} from './daySections'
import {getNotifications, mapParams} from './requests'
import type {NotificationFilter, NotificationItem, NotificationUser} from './requests'

const PAGE_SIZE = 10
const NONE: NotificationItem[] = []

interface LoadedList {
  filter: NotificationFilter
  items: NotificationItem[]
  /** Of the last page. */
  offset: number
  totalCount: number
}

const pages = pagesBy(({id}: NotificationItem) => id)

/** The notifications under one filter, grouped by day and loaded page by page. */
function useNotificationList(
  userType: NotificationUser = 'consumer',
  filter: NotificationFilter = 'all',
  limit = PAGE_SIZE,
) {
  const [list, setList] = useState<LoadedList>()
  const [isFetching, setIsFetching] = useState(true)
  const [error, setError] = useState<ErrorRecord>()
  // Only the reply to the newest request counts: an older one belongs to another filter, or to an older list.
  const newestRequest = useRef(0)

  const load = async (offset: number, keepsOtherPages = false) => {
    const requestNumber = ++newestRequest.current
    setIsFetching(true)
    const outcome = await getNotifications(mapParams({offset, limit}, userType, filter)).then(
      reply => ({reply}),
      (failure: ErrorRecord) => ({failure}),
    )
    if (requestNumber !== newestRequest.current) return
    setIsFetching(false)
    if ('failure' in outcome) {
      setError(outcome.failure)
      // Rows of another filter must not show under this one.
      setList(current => (current?.filter === filter ? current : undefined))
      return
    }
    const {data: page = [], offset: pageOffset = 0, totalCount = 0} = outcome.reply
    setError(undefined)
    setList(current => {
      const currentItems = current?.filter === filter ? current.items : []
      let items = page
      if (pageOffset > 0) items = pages.extend(currentItems, page)
      else if (keepsOtherPages) items = pages.replaceFirst(currentItems, page)
      // After a re-fetched first page, the later pages are still in the list.
      const lastOffset = items.length > page.length ? pageOffset || current?.offset : pageOffset
      // Unchanged items stay the same objects, so that they are not re-rendered.
      return {filter, items: replaceEqualDeep(currentItems, items), offset: lastOffset ?? 0, totalCount}
    })
  }

  const refresh = () => void load(0)
  /** Re-fetches the first page and keeps the others, so that the scroll position stays. */
  const refetchFirstPage = () => void load(0, true)
  const loadFirstPage = useEffectEvent(refresh)
  useEffect(() => loadFirstPage(), [userType, filter])

  // After a last page that is full, one more request finds the end.
  const isEndResult = list !== undefined && list.totalCount < list.offset + limit
  const fetchMore = () => {
    if (!list || isFetching || isEndResult) return
    // `refetchFirstPage` adds new notifications at the top, so that a first page can become longer than `limit`.
    const isLongFirstPage = list.offset === 0 && list.items.length > limit
    void load(isLongFirstPage ? list.items.length : list.offset + limit)
  }

  /** For after "read all": the rows show as read even if the list can't be re-fetched. */
  const markRead = () =>
    setList(current => current && {...current, items: current.items.map(item => ({...item, viewed: true}))})

  const items = list?.items ?? NONE
  const sections = useMemo(() => daySections(items), [items])
  return {sections, isFetching, isEndResult, error, fetchMore, refresh, refetchFirstPage, markRead}
}

export {useNotificationList as notificationListHook}
