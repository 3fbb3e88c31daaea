import {useRoute} from '@react-navigation/native'
import {useEffect, useEffectEvent} from 'react'

interface GuardedText {
  /** Route key of the screen beneath the sheet or layer. */
  screen: string
  isUnsaved: () => boolean
}
const guardedTexts = new Set<GuardedText>()

export const hasUnsavedText = (screen: string) =>
  [...guardedTexts].some(text => text.screen === screen && text.isUnsaved())

/** Lets `UnsavedGuard` also guard text in a sheet or layer, which is not in the screen's form yet. */
export function useUnsavedText(isUnsaved: () => boolean) {
  const {key} = useRoute()
  const isUnsavedNow = useEffectEvent(isUnsaved)
  useEffect(() => {
    const text = {screen: key, isUnsaved: () => isUnsavedNow()}
    guardedTexts.add(text)
    return () => void guardedTexts.delete(text)
  }, [key])
}
