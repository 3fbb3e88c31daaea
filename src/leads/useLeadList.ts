import {useEffect, useState} from 'react'
import {useIsReFocused} from '@/Component/hooks'
import {getUserPendingActions, UniversalTracker, useAppDispatch, useAppSelector} from '@/core'
import {clock} from '@/platform/clock'
import {getQuoteInvitation} from './actions'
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
  const [refreshes, setRefreshes] = useState(0)
  const [isSignedInAtStart] = useState(isSignedIn)

  useEffect(() => {
    UniversalTracker.mpTrackPageView({page_name: PAGE_TYPE, business_model: 'Lead'}, PAGE_TYPE)
    return isSignedInAtStart ? clock.afterInteractions(() => dispatch(getQuoteInvitation(0))) : undefined
  }, [dispatch, isSignedInAtStart])

  useEffect(() => {
    if (!isReFocused) return
    UniversalTracker.registerFieldMixpanel({page_type: PAGE_TYPE})
    dispatch(getQuoteInvitation(0))
  }, [isReFocused, dispatch])

  const refresh = () => {
    setRefreshes(refreshes + 1)
    if (!loading) dispatch(getQuoteInvitation(0, true))
    dispatch(getUserPendingActions())
  }
  const loadMore = () => {
    if (!loading && leads.length < totalCount) dispatch(getQuoteInvitation(leads.length))
  }
  return {leads, loading, refreshes, refresh, loadMore}
}
