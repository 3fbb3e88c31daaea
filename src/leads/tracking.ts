import {useEffect, useEffectEvent} from 'react'
import {useIsReFocused} from '@/Component/hooks'
import {UniversalTracker} from '@/core'

/** A page was seen; what the pro does next counts as done there. */
export const trackPageView = (page: string, details: object = {}) =>
  UniversalTracker.mpTrackPageView({page_name: page, business_model: 'Lead', ...details}, page)

/** Counts a screen once when it opens. Coming back is no new view, but what follows is done there again. */
export function usePageView(page: string, details?: object) {
  const track = useEffectEvent(() => trackPageView(page, details))
  useEffect(() => track(), [])

  const isReFocused = useIsReFocused()
  useEffect(() => {
    if (isReFocused) UniversalTracker.registerFieldMixpanel({page_type: page})
  }, [isReFocused, page])
}
