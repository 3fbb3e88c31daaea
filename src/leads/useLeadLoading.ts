import {useEffect, useEffectEvent, useState} from 'react'
import {useIsReFocused, useStableCallback} from '@/Component/hooks'
import {getUserPendingActions, preloadScreen, useAppSelector, useAppStore, usePageView} from '@/core'
import {getQuoteInvitation, renewQuoteInvitation} from './actions'
import {takePrefetched} from './prefetch'
import {selectIsSignedIn, selectLastLeadPage, selectLeads, selectLeadsLoading, selectLeadTotal} from './selectors'

/** Loads leads when the list opens, when the pro returns to it, on pull-to-refresh and near its end. */
export function useLeadLoading() {
  const {dispatch, getState} = useAppStore()
  const isReFocused = useIsReFocused()
  const [refreshCount, setRefreshCount] = useState(0)
  usePageView('New Request List', 'Lead')

  const loadFirstPage = useEffectEvent(() => {
    const state = getState()
    // A prefetch that has already failed counts as well: its error was shown, and the list offers a retry.
    const isPrefetched = takePrefetched() && (selectLeadsLoading(state) || selectLastLeadPage(state) !== undefined)
    if (!isPrefetched && selectIsSignedIn(state)) dispatch(getQuoteInvitation(0))
  })
  useEffect(() => loadFirstPage(), [])

  useEffect(() => {
    if (isReFocused) dispatch(renewQuoteInvitation())
  }, [isReFocused, dispatch])

  const hasLeads = useAppSelector(state => selectLeads(state).length > 0)
  useEffect(() => {
    if (hasLeads) preloadScreen('SupplierRequestView')
  }, [hasLeads])

  const refresh = useStableCallback(() => {
    setRefreshCount(refreshCount + 1)
    if (!selectLeadsLoading(getState())) dispatch(getQuoteInvitation(0, true))
    dispatch(getUserPendingActions())
  })
  const loadMore = useStableCallback(() => {
    const state = getState()
    const offset = selectLeads(state).length
    if (!selectLeadsLoading(state) && offset < selectLeadTotal(state)) dispatch(getQuoteInvitation(offset))
  })
  return {refreshCount, refresh, loadMore}
}
