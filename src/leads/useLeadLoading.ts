import {useEffect, useEffectEvent, useState} from 'react'
import {useIsReFocused, useStableCallback} from '@/Component/hooks'
import {
  getIsAuthenticated,
  getUserPendingActions,
  preloadScreen,
  useAppSelector,
  useAppStore,
  usePageView,
} from '@/core'
import {getQuoteInvitation, refetchQuoteInvitation} from './actions'
import {takePrefetched} from './prefetch'
import {selectLeads, selectLeadsLoading, selectLeadsStatus, selectLeadTotal} from './selectors'

/** Loads leads when the list opens, when the pro returns to it, on pull-to-refresh and near its end. */
export function useLeadLoading() {
  const {dispatch, getState} = useAppStore()
  const isReFocused = useIsReFocused()
  const [refreshCount, setRefreshCount] = useState(0)
  usePageView('New Request List', 'Lead')

  const loadFirstPage = useEffectEvent(() => {
    const state = getState()
    // A failed prefetch counts as well: its error was shown, and the list offers a retry. But it left no trace in the
    // store if another user has signed in since.
    const isPrefetched = takePrefetched() && (selectLeadsLoading(state) || selectLeadsStatus(state) !== undefined)
    if (!isPrefetched && getIsAuthenticated(state)) dispatch(getQuoteInvitation(0))
  })
  useEffect(() => loadFirstPage(), [])

  useEffect(() => {
    if (isReFocused) dispatch(refetchQuoteInvitation())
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
