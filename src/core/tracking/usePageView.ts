import {useFocusEffect} from '@react-navigation/native'
import {useCallback, useEffect, useEffectEvent} from 'react'
import {UniversalTracker} from './UniversalTracker'

/** Counts a screen once when it opens. Coming back is no new view, but what is done next is done there again. */
export function usePageView(page: string, businessModel: 'Generic' | 'Lead', details?: object) {
  const track = useEffectEvent(() =>
    UniversalTracker.mpTrackPageView({page_name: page, business_model: businessModel, ...details}, page),
  )
  useEffect(() => track(), [])
  useFocusEffect(useCallback(() => UniversalTracker.registerFieldMixpanel({page_type: page}), [page]))
}
