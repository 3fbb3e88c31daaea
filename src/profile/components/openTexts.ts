import {useRoute} from '@react-navigation/native'
import {useEffect, useEffectEvent} from 'react'

interface OpenText {
  /** The key of the screen that it lies over. */
  screen: string
  isUnsaved: () => boolean
}
const openTexts = new Set<OpenText>()

export const hasUnsavedText = (screen: string) =>
  [...openTexts].some(text => text.screen === screen && text.isUnsaved())

/** For what is written over a screen and not in its form yet: whoever is led away from the screen is asked about it, too. */
export function useOpenText(isUnsaved: () => boolean) {
  const {key} = useRoute()
  const isUnsavedNow = useEffectEvent(isUnsaved)
  useEffect(() => {
    const text = {screen: key, isUnsaved: () => isUnsavedNow()}
    openTexts.add(text)
    return () => void openTexts.delete(text)
  }, [key])
}
