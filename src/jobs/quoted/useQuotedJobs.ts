import {useEffect, useEffectEvent, useRef, useState} from 'react'
import {fetchQuoteTags, fetchSupplierJobList, getIsAuthenticated, useAppDispatch, useAppSelector} from '@/core'
import type {JobListFilter} from './filter'
import {selectIsFetchingJobs, selectJobError, selectJobOffset, selectJobs, selectJobTotal} from './selectors'

const PAGE_SIZE = 10

/** The jobs that match the filter, and the functions to load more, refresh and filter them. */
export function useQuotedJobs() {
  const dispatch = useAppDispatch()
  const jobs = useAppSelector(selectJobs)
  const isFetching = useAppSelector(selectIsFetchingJobs)
  const nextOffset = useAppSelector(selectJobOffset) + PAGE_SIZE
  const hasMore = useAppSelector(selectJobTotal) > nextOffset
  const error = useAppSelector(selectJobError)
  /** Undefined until the pro chooses a filter or sort order. Until then the back end determines the order. */
  const filter = useRef<JobListFilter | undefined>(undefined)
  /** Until this is "loaded", the store may still hold the list for another filter. */
  const [status, setStatus] = useState<'loading' | 'loaded' | 'failed'>('loading')
  const [isPageMissing, setIsPageMissing] = useState(false)
  const isFurtherPage = useRef(false)

  // The saga drops requests while one is in flight. This marks that another has to follow, with the newest filter.
  const isFollowUpNeeded = useRef(false)
  const request = (offset: number) => {
    isFollowUpNeeded.current = isFetching
    if (isFetching) return
    isFurtherPage.current = offset > 0
    dispatch(fetchSupplierJobList({...filter.current}, offset))
  }
  const load = () => {
    setStatus('loading')
    request(0)
  }

  const open = useEffectEvent(() => {
    dispatch(fetchQuoteTags())
    request(0)
  })
  useEffect(() => open(), [])

  // Retries a failed load when the pro signs in again, since it may have failed because the session had ended.
  const isSignedIn = useAppSelector(getIsAuthenticated)
  const retryIfFailed = useEffectEvent(() => {
    if (status !== 'failed') return
    setStatus('loading')
    open()
  })
  useEffect(() => {
    if (isSignedIn) retryIfFailed()
  }, [isSignedIn])

  const errorBefore = useRef(error)
  const wasFetching = useRef(isFetching)
  const handleFetchChange = useEffectEvent(() => {
    if (isFetching) errorBefore.current = error
    const hasEnded = wasFetching.current && !isFetching
    wasFetching.current = isFetching
    if (!hasEnded) return
    // Each failure stores a new error object, and a success leaves the old one.
    const hasFailed = error !== errorBefore.current
    if (isFollowUpNeeded.current) return request(0)
    // A loaded list stays when a refresh or a further page fails.
    setStatus(before => (hasFailed && before !== 'loaded' ? 'failed' : 'loaded'))
    setIsPageMissing(hasFailed && isFurtherPage.current)
  })
  useEffect(() => handleFetchChange(), [isFetching])

  return {
    status,
    jobs: status === 'loaded' ? jobs : NO_JOBS,
    isFetching,
    hasMore,
    error,
    /** Why the next page failed to load. */
    pageError: isPageMissing ? error : undefined,
    retry: load,
    refresh: () => {
      if (!isFetching) request(0)
    },
    loadMore: () => {
      if (!isFetching && hasMore && status === 'loaded' && jobs.length > 0) request(nextOffset)
    },
    changeFilter: (next: JobListFilter) => {
      filter.current = next
      load()
    },
  }
}

const NO_JOBS: never[] = []
