import {useIsFocused} from '@react-navigation/native'
import {useEffect, useEffectEvent} from 'react'
import {back} from '@/platform/back'

/** Takes every press of the phone's back button while the screen is in front. */
export function useBackPress(onPress: () => void) {
  const press = useEffectEvent(onPress)
  const isFocused = useIsFocused()
  useEffect(() => {
    if (!isFocused) return
    return back.onPress(() => {
      press()
      return true
    })
  }, [isFocused])
}
