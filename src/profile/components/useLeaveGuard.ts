import {usePreventRemove, useRoute} from '@react-navigation/native'
import type {NavigationAction} from '@react-navigation/native'
import {useEffect, useEffectEvent, useState} from 'react'
import {navigationService, notePerson} from '@/core'
import {useLayer} from './useLayer'

/** Asks about a text that is being written over a form and not in it yet. Without one it tells so. */
type AskAboutText = (goOn: () => void) => boolean
const openTexts = new Map<string, AskAboutText>()

/** Whoever leaves the screen is asked about the text first. */
export function useOpenText(ask: AskAboutText) {
  const {key} = useRoute()
  const askNow = useEffectEvent(ask)
  useEffect(() => {
    openTexts.set(key, goOn => askNow(goOn))
    return () => void openTexts.delete(key)
  }, [key])
}

/** Whatever closes the screen, be it a notification, waits until its user has decided about what is not saved. */
export function useLeaveGuard(hasUnsaved: () => boolean) {
  const {key, name, params} = useRoute()
  /** Not while nobody is signed in: a session that has ended leaves what was written to its writer. */
  const [isOthers] = useState(notePerson)
  const way = useLayer<NavigationAction>()
  const showScreen = () => {
    // What lies above would cover the question.
    if (!navigationService.isShown(name)) navigationService.navigate({routeName: name, params})
  }
  const askAboutForm = (action: NavigationAction) => {
    if (!hasUnsaved()) return navigationService.dispatch(action)
    showScreen()
    way.open(action)
  }
  usePreventRemove(true, ({data: {action}}) => {
    if (isOthers()) navigationService.dispatch(action)
    else if (openTexts.get(key)?.(() => askAboutForm(action))) showScreen()
    else askAboutForm(action)
  })
  return {isAsking: way.isOpen, stay: way.close, leave: () => way.item && navigationService.dispatch(way.item)}
}
