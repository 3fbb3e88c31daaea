import {useEffect, useEffectEvent, useRef, useState} from 'react'
import {fetchQuoteTags, fetchSupplierJobList, getIsAuthenticated, useAppDispatch, useAppSelector} from '@/core'
import type {JobListFilter} from './filter'
import {selectIsFetchingJobs, selectJobError, selectJobOffset, selectJobs, selectJobTotal} from './selectors'

const PAGE_SIZE = 10

/** The jobs that match the filter, with all that loads them. */
export function useQuotedJobs() {
  const dispatch = useAppDispatch()
  const jobs = useAppSelector(selectJobs)
  const isFetching = useAppSelector(selectIsFetchingJobs)
  const nextOffset = useAppSelector(selectJobOffset) + PAGE_SIZE
  const hasMore = useAppSelector(selectJobTotal) > nextOffset
  const error = useAppSelector(selectJobError)
  /** Before any choice the back end's own order holds. */
  const filter = useRef<JobListFilter | undefined>(undefined)
  /** Until the first page for this filter is there, the store holds another list. */
  const [status, setStatus] = useState<'loading' | 'loaded' | 'failed'>('loading')
  const [isPageMissing, setIsPageMissing] = useState(false)
  const isFurtherPage = useRef(false)

  // The worker takes one request at a time and drops the others: the newest wish waits here for its turn.
  const isWaiting = useRef(false)
  const request = (offset: number) => {
    isWaiting.current = isFetching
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

  // What failed because the session had ended needs no press once the person has signed in again.
  const isSignedIn = useAppSelector(getIsAuthenticated)
  const comeBack = useEffectEvent(() => {
    if (status !== 'failed') return
    setStatus('loading')
    open()
  })
  useEffect(() => {
    if (isSignedIn) comeBack()
  }, [isSignedIn])

  const errorBefore = useRef(error)
  const wasFetching = useRef(isFetching)
  const follow = useEffectEvent(() => {
    if (isFetching) errorBefore.current = error
    const hasEnded = wasFetching.current && !isFetching
    wasFetching.current = isFetching
    if (!hasEnded) return
    const hasFailed = error !== errorBefore.current
    if (isWaiting.current) return request(0)
    // What is there stays, whatever was to follow or to replace it.
    setStatus(before => (hasFailed && before !== 'loaded' ? 'failed' : 'loaded'))
    setIsPageMissing(hasFailed && isFurtherPage.current)
  })
  useEffect(() => follow(), [isFetching])

  return {
    status,
    jobs: status === 'loaded' ? jobs : NO_JOBS,
    isFetching,
    hasMore,
    error,
    /** Why the next page did not come. */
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
