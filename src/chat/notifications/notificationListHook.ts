import {replaceEqualDeep} from '@tanstack/react-query'
import {useEffect, useEffectEvent, useMemo, useRef, useState} from 'react'
import {pagesBy} from '@/core'
import type {ErrorRecord} from '@/core'
import {daySections} from './daySections'
import {getNotifications, mapParams} from './requests'
import type {NotificationFilter, NotificationItem, NotificationUser} from './requests'

const PAGE_SIZE = 10
const NONE: NotificationItem[] = []

interface HeldList {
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
  const [held, setHeld] = useState<HeldList>()
  const [isFetching, setIsFetching] = useState(true)
  const [error, setError] = useState<ErrorRecord>()
  // Only the reply to the newest request counts: an older one belongs to another filter, or to an older list.
  const newest = useRef(0)

  const load = async (offset: number, keepsRest = false) => {
    const number = ++newest.current
    setIsFetching(true)
    const outcome = await getNotifications(mapParams({offset, limit}, userType, filter)).then(
      reply => ({reply}),
      (failure: ErrorRecord) => ({failure}),
    )
    if (number !== newest.current) return
    setIsFetching(false)
    if ('failure' in outcome) {
      setError(outcome.failure)
      // Rows of another filter must not show under this one.
      setHeld(current => (current?.filter === filter ? current : undefined))
      return
    }
    const {data: page = [], offset: pageOffset = 0, totalCount = 0} = outcome.reply
    setError(undefined)
    setHeld(current => {
      const known = current?.filter === filter ? current.items : []
      const items = pageOffset > 0 ? pages.extend(known, page) : keepsRest ? pages.renew(known, page) : page
      // After a re-fetched first page, the later pages are still in the list.
      const lastOffset = items.length > page.length ? pageOffset || current?.offset : pageOffset
      // Unchanged items stay the same objects, so that they are not re-rendered.
      return {filter, items: replaceEqualDeep(known, items), offset: lastOffset ?? 0, totalCount}
    })
  }

  const refresh = () => void load(0)
  /** Re-fetches the first page and keeps the others, so that the scroll position stays. */
  const renew = () => void load(0, true)
  const begin = useEffectEvent(refresh)
  useEffect(() => begin(), [userType, filter])

  // After a last page that is full, one more request finds the end.
  const isEndResult = held !== undefined && held.totalCount < held.offset + limit
  const fetchMore = () => {
    if (!held || isFetching || isEndResult) return
    // `renew` puts new notifications above the first page, which can then be longer than `limit`.
    const isLongFirstPage = held.offset === 0 && held.items.length > limit
    void load(isLongFirstPage ? held.items.length : held.offset + limit)
  }

  /** For after "read all": the rows show as read even if the list can't be re-fetched. */
  const markRead = () =>
    setHeld(current => current && {...current, items: current.items.map(item => ({...item, viewed: true}))})

  const items = held?.items ?? NONE
  const sections = useMemo(() => daySections(items), [items])
  return {sections, isFetching, isEndResult, error, fetchMore, refresh, renew, markRead}
}

export {useNotificationList as notificationListHook}
