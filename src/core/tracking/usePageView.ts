import {useFocusEffect} from '@react-navigation/native'
import {useCallback, useEffect, useEffectEvent} from 'react'
import {UniversalTracker} from './UniversalTracker'

/** Tracks a page view when the screen opens. Coming back is no new view, but later events get its `page_type` again. */
export function usePageView(page: string, businessModel: 'Generic' | 'Lead', details?: object) {
  const track = useEffectEvent(() =>
    UniversalTracker.mpTrackPageView({page_name: page, business_model: businessModel, ...details}, page),
  )
  useEffect(() => track(), [])
  useFocusEffect(useCallback(() => UniversalTracker.registerFieldMixpanel({page_type: page}), [page]))
}
