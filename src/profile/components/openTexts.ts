import {useRoute} from '@react-navigation/native'
import {useEffect, useEffectEvent} from 'react'

interface OpenText {
  /** Route key of the screen beneath the sheet or layer. */
  screen: string
  isUnsaved: () => boolean
}
const openTexts = new Set<OpenText>()

export const hasUnsavedText = (screen: string) =>
  [...openTexts].some(text => text.screen === screen && text.isUnsaved())

/** Lets `UnsavedGuard` also guard text in a sheet or layer, which is not in the screen's form yet. */
export function useUnsavedText(isUnsaved: () => boolean) {
  const {key} = useRoute()
  const isUnsavedNow = useEffectEvent(isUnsaved)
  useEffect(() => {
    const text = {screen: key, isUnsaved: () => isUnsavedNow()}
    openTexts.add(text)
    return () => void openTexts.delete(text)
  }, [key])
}
