import {usePreventRemove, useRoute} from '@react-navigation/native'
import type {NavigationAction} from '@react-navigation/native'
import {useEffect, useEffectEvent, useRef, useState, useSyncExternalStore} from 'react'
import {delayAction, useSteady} from '@/Component/hooks'
import {navigationService, notePerson, useAppSelector, useAppStore} from '@/core'
import type {RootState} from '@/core'
import {createEmitter} from '@/platform/emitter'
import {useLayer} from './useLayer'

/** Asks about a text that is being written over a form and not in it yet. Without one it tells so. */
type AskAboutText = (goOn: () => void) => boolean
/** By the screen that they lie over, in the order in which they were opened. */
let openTexts: readonly {key: string; ask: AskAboutText}[] = []
const textsChanged = createEmitter<[]>()
const setOpenTexts = (texts: typeof openTexts) => {
  openTexts = texts
  textsChanged.emit()
}
const openTextsOf = (key: string) => openTexts.filter(text => text.key === key)

/** Whoever leaves the screen is asked about the text first. */
export function useOpenText(ask: AskAboutText, isOpen: boolean) {
  const {key} = useRoute()
  const askNow = useEffectEvent(ask)
  useEffect(() => {
    if (!isOpen) return
    const text = {key, ask: (goOn: () => void) => askNow(goOn)}
    setOpenTexts([...openTexts, text])
    return () => setOpenTexts(openTexts.filter(other => other !== text))
  }, [key, isOpen])
}

/** The same for whoever stays, but goes on to something that ends those texts. */
export function useTextsFirst() {
  const {key} = useRoute()
  return function goOnAfter(goOn: () => void, [text, ...others] = openTextsOf(key)): void {
    if (!text) goOn()
    else if (!text.ask(() => goOnAfter(goOn, others))) goOnAfter(goOn, others)
  }
}

const SAVES = [
  ['updatingProfile', 'updatedProfile'],
  ['submittingProfile', 'profileSubmitted'],
  ['updatingPriceItem', 'updatedPriceItem'],
  ['updatingLicense', 'updatedLicense'],
  ['updatingLicenseSequence', 'updatedLicenseSequence'],
] as const
const runningSave = ({supplier: {profile}}: RootState) => SAVES.find(([isRunning]) => profile[isRunning])?.[1]

/** Follows the saves of the open profile, and what the last one has taken along. */
function useSaves(tellUnsaved: (() => string) | undefined, onEnd: (isSaved: boolean) => void) {
  const {getState} = useAppStore()
  const running = useAppSelector(runningSave)
  const last = useRef<{save: NonNullable<typeof running>; text?: string}>(undefined)
  const isSaved = () => last.current !== undefined && getState().supplier.profile[last.current.save]
  const follow = useEffectEvent(() => {
    if (running) last.current = {save: running, text: tellUnsaved?.()}
    else if (last.current) onEnd(isSaved())
  })
  useEffect(() => follow(), [running])
  return {
    isRunning: () => runningSave(getState()) !== undefined,
    /** The form itself begins anew only with the next drawing. Licences and price items are saved beside it. */
    hasTaken: (text: string) => last.current?.save === 'updatedProfile' && isSaved() && text === last.current.text,
  }
}

/**
 * Whatever closes the screen, be it a notification, waits until its user has decided about what is not saved. While that is
 * being saved there is nothing to decide: the way is taken once it is done.
 * @param tellUnsaved What is written and not stored, as a text; an empty one for nothing. Without it only texts that lie
 * over the screen hold its user back.
 */
export function useLeaveGuard(tellUnsaved?: () => string) {
  const {key, name, params} = useRoute()
  /** Not while nobody is signed in: a session that has ended leaves what was written to its writer. */
  const [isOthers] = useState(notePerson)
  const way = useLayer<NavigationAction>()
  const held = useRef<NavigationAction>(undefined)
  const showScreen = () => {
    // What lies above would cover the question.
    if (!navigationService.isShown(name)) navigationService.navigate({routeName: name, params})
  }
  const askAboutForm = (action: NavigationAction) => {
    const text = tellUnsaved?.()
    if (!text || saves.hasTaken(text)) return navigationService.dispatch(action)
    showScreen()
    way.open(action)
  }
  const ask = (action: NavigationAction, [text, ...others] = openTextsOf(key)): void => {
    // Whoever goes back drops what was typed.
    if (action.type === 'GO_BACK' || action.type === 'POP') navigationService.dispatch(action)
    else if (!text) askAboutForm(action)
    else if (text.ask(() => ask(action, others))) showScreen()
    else ask(action, others)
  }
  const goOn = useSteady(() => {
    if (held.current) ask(held.current)
    held.current = undefined
  })
  const saves = useSaves(tellUnsaved, isSaved => {
    // The failure has its own dialog, and the text is still there.
    if (!isSaved) held.current = undefined
    // By then the forms hold what was saved.
    else if (held.current) delayAction(goOn, 0)
  })
  const hasOpenTexts = useSyncExternalStore(textsChanged.on, () => openTexts.some(text => text.key === key))
  usePreventRemove(tellUnsaved !== undefined || hasOpenTexts, ({data: {action}}) => {
    if (isOthers()) return navigationService.dispatch(action)
    if (saves.isRunning()) {
      held.current = action
      return
    }
    // A screen that closes after its save leads where its user wanted to go meanwhile.
    const wanted = held.current ?? action
    held.current = undefined
    ask(wanted)
  })
  return {isAsking: way.isOpen, stay: way.close, leave: () => way.item && navigationService.dispatch(way.item)}
}
