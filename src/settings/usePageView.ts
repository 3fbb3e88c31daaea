import {useFocusEffect} from '@react-navigation/native'
import {useCallback, useEffect} from 'react'
import {UniversalTracker} from '@/core'

/** Counts a screen once when it opens; what is done after coming back to it is done there again. */
export function usePageView(page: string) {
  useEffect(() => UniversalTracker.mpTrackPageView({business_model: 'Generic', page_name: page}, page), [page])
  useFocusEffect(useCallback(() => UniversalTracker.registerFieldMixpanel({page_type: page}), [page]))
}
