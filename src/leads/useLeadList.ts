import type {FlashListRef} from '@shopify/flash-list'
import {useEffect, useEffectEvent, useRef, useState} from 'react'
import {useIsReFocused} from '@/Component/hooks'
import {getUserPendingActions, preloadScreen, useAppDispatch, useAppSelector} from '@/core'
import {clock} from '@/platform/clock'
import {getQuoteInvitation, PAGE_SIZE} from './actions'
import type {QuoteInvitation} from './requests'
import {selectIsSignedIn, selectLeads, selectLeadsFailed, selectLeadsLoading, selectLeadTotal} from './selectors'
import {usePageView} from './tracking'

/** The leads with everything that loads them: opening, coming back, pulling, scrolling to the end. */
export function useLeadList() {
  const dispatch = useAppDispatch()
  const isSignedIn = useAppSelector(selectIsSignedIn)
  const leads = useAppSelector(selectLeads)
  const loading = useAppSelector(selectLeadsLoading)
  const failed = useAppSelector(selectLeadsFailed)
  const totalCount = useAppSelector(selectLeadTotal)
  const isReFocused = useIsReFocused()
  const listRef = useRef<FlashListRef<QuoteInvitation>>(null)
  const [refreshes, setRefreshes] = useState(0)
  usePageView('New Request List')

  const open = useEffectEvent(() =>
    isSignedIn ? clock.afterInteractions(() => dispatch(getQuoteInvitation(0))) : undefined,
  )
  useEffect(() => open(), [])

  const comeBack = useEffectEvent(() => {
    dispatch(getQuoteInvitation(0))
    // Only the first page will be there; the pro finds its place again from the top.
    if (leads.length > PAGE_SIZE) listRef.current?.scrollToOffset({offset: 0, animated: false})
  })
  useEffect(() => {
    if (isReFocused) comeBack()
  }, [isReFocused])

  const hasLeads = leads.length > 0
  useEffect(() => {
    if (hasLeads) preloadScreen('SupplierRequestView')
  }, [hasLeads])

  const refresh = () => {
    setRefreshes(refreshes + 1)
    if (!loading) dispatch(getQuoteInvitation(0, true))
    dispatch(getUserPendingActions())
  }
  const loadMore = () => {
    if (!loading && leads.length < totalCount) dispatch(getQuoteInvitation(leads.length))
  }
  return {leads, loading, failed, listRef, refreshes, refresh, loadMore}
}
