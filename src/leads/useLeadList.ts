import {useEffect, useEffectEvent, useState} from 'react'
import {useIsReFocused, useSteady} from '@/Component/hooks'
import {getUserPendingActions, preloadScreen, useAppSelector, useAppStore} from '@/core'
import {getQuoteInvitation, renewQuoteInvitation} from './actions'
import {selectIsSignedIn, selectLeads, selectLeadsLoading, selectLeadTotal} from './selectors'
import {usePageView} from './tracking'

/**
 * The leads with everything that loads them: opening, coming back, pulling, scrolling to the end. It follows the leads
 * alone, so that a page on its way draws nothing anew.
 */
export function useLeadList() {
  const {dispatch, getState} = useAppStore()
  const leads = useAppSelector(selectLeads)
  const isReFocused = useIsReFocused()
  const [refreshes, setRefreshes] = useState(0)
  usePageView('New Request List')

  const open = useEffectEvent(() => {
    if (selectIsSignedIn(getState())) dispatch(getQuoteInvitation(0))
  })
  useEffect(() => open(), [])

  useEffect(() => {
    if (isReFocused) dispatch(renewQuoteInvitation())
  }, [isReFocused, dispatch])

  const hasLeads = leads.length > 0
  useEffect(() => {
    if (hasLeads) preloadScreen('SupplierRequestView')
  }, [hasLeads])

  const refresh = useSteady(() => {
    setRefreshes(refreshes + 1)
    if (!selectLeadsLoading(getState())) dispatch(getQuoteInvitation(0, true))
    dispatch(getUserPendingActions())
  })
  const loadMore = useSteady(() => {
    const state = getState()
    const isAll = selectLeads(state).length >= selectLeadTotal(state)
    if (!selectLeadsLoading(state) && !isAll) dispatch(getQuoteInvitation(selectLeads(state).length))
  })
  return {leads, refreshes, refresh, loadMore}
}
