import {useEffect, useEffectEvent, useState} from 'react'
import {useIsReFocused, useSteady} from '@/Component/hooks'
import {getUserPendingActions, preloadScreen, useAppSelector, useAppStore, usePageView} from '@/core'
import {getQuoteInvitation, renewQuoteInvitation} from './actions'
import {takeAhead} from './ahead'
import {selectIsSignedIn, selectLastLeadPage, selectLeads, selectLeadsLoading, selectLeadTotal} from './selectors'

/** All that loads leads: opening the list, coming back to it, pulling it, scrolling to its end. */
export function useLeadLoading() {
  const {dispatch, getState} = useAppStore()
  const isReFocused = useIsReFocused()
  const [refreshes, setRefreshes] = useState(0)
  usePageView('New Request List', 'Lead')

  const open = useEffectEvent(() => {
    const state = getState()
    // One that failed has been told, and waits for another try.
    const isComing = takeAhead() && (selectLeadsLoading(state) || selectLastLeadPage(state) !== undefined)
    if (!isComing && selectIsSignedIn(state)) dispatch(getQuoteInvitation(0))
  })
  useEffect(() => open(), [])

  useEffect(() => {
    if (isReFocused) dispatch(renewQuoteInvitation())
  }, [isReFocused, dispatch])

  const hasLeads = useAppSelector(state => selectLeads(state).length > 0)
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
    const known = selectLeads(state).length
    if (!selectLeadsLoading(state) && known < selectLeadTotal(state)) dispatch(getQuoteInvitation(known))
  })
  return {refreshes, refresh, loadMore}
}
