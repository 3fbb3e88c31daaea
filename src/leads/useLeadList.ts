import type {FlashListRef} from '@shopify/flash-list'
import {useEffect, useEffectEvent, useRef, useState} from 'react'
import {useIsReFocused} from '@/Component/hooks'
import {getUserPendingActions, UniversalTracker, useAppDispatch, useAppSelector} from '@/core'
import {clock} from '@/platform/clock'
import {getQuoteInvitation, PAGE_SIZE} from './actions'
import type {QuoteInvitation} from './requests'
import {selectIsSignedIn, selectLeads, selectLeadsLoading, selectLeadTotal} from './selectors'

const PAGE_TYPE = 'New Request List'

/** The leads with everything that loads them: opening, coming back, pulling, scrolling to the end. */
export function useLeadList() {
  const dispatch = useAppDispatch()
  const isSignedIn = useAppSelector(selectIsSignedIn)
  const leads = useAppSelector(selectLeads)
  const loading = useAppSelector(selectLeadsLoading)
  const totalCount = useAppSelector(selectLeadTotal)
  const isReFocused = useIsReFocused()
  const listRef = useRef<FlashListRef<QuoteInvitation>>(null)
  const [refreshes, setRefreshes] = useState(0)
  const [isSignedInAtStart] = useState(isSignedIn)

  useEffect(() => {
    UniversalTracker.mpTrackPageView({page_name: PAGE_TYPE, business_model: 'Lead'}, PAGE_TYPE)
    return isSignedInAtStart ? clock.afterInteractions(() => dispatch(getQuoteInvitation(0))) : undefined
  }, [dispatch, isSignedInAtStart])

  const comeBack = useEffectEvent(() => {
    UniversalTracker.registerFieldMixpanel({page_type: PAGE_TYPE})
    dispatch(getQuoteInvitation(0))
    // Only the first page will be there; the pro finds its place again from the top.
    if (leads.length > PAGE_SIZE) listRef.current?.scrollToOffset({offset: 0, animated: false})
  })
  useEffect(() => {
    if (isReFocused) comeBack()
  }, [isReFocused])

  const refresh = () => {
    setRefreshes(refreshes + 1)
    if (!loading) dispatch(getQuoteInvitation(0, true))
    dispatch(getUserPendingActions())
  }
  const loadMore = () => {
    if (!loading && leads.length < totalCount) dispatch(getQuoteInvitation(leads.length))
  }
  return {leads, loading, listRef, refreshes, refresh, loadMore}
}
