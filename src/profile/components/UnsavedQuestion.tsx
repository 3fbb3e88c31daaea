import {useNavigation, usePreventRemove, useRoute} from '@react-navigation/native'
import type {NavigationAction} from '@react-navigation/native'
import {useEffect, useEffectEvent, useRef, useState} from 'react'
import {isGoingBack} from '@/Component/hooks'
import {navigationService, notePerson, useAppSelector, useAppStore} from '@/core'
import type {RootState} from '@/core'
import {hasUnsavedText} from './openTexts'
import {UnsavedDialog} from './UnsavedDialog'
import {useLayer} from './useLayer'

const SAVES = [
  ['updatingProfile', 'updatedProfile'],
  ['submittingProfile', 'profileSubmitted'],
  ['updatingPriceItem', 'updatedPriceItem'],
  ['updatingLicense', 'updatedLicense'],
  ['updatingLicenseSequence', 'updatedLicenseSequence'],
] as const
/** The flag that will tell whether it has succeeded. */
const runningSave = ({supplier: {profile}}: RootState) => SAVES.find(([isRunning]) => profile[isRunning])?.[1]

interface UnsavedQuestionProps {
  /** Whether the screen's own form holds something that is not stored yet. */
  hasUnsaved?: () => boolean
}

/**
 * Stands on an editing screen. Whoever goes back drops what was typed; a notification or a link leads away only after asking,
 * and from a save only once that is done.
 */
export function UnsavedQuestion({hasUnsaved}: UnsavedQuestionProps) {
  const {key, name, params} = useRoute()
  const navigation = useNavigation()
  const {getState} = useAppStore()
  /** Not while nobody is signed in: a session that has ended leaves what was written to its writer. */
  const [isOthers] = useState(notePerson)
  const way = useLayer<NavigationAction>()

  const save = useAppSelector(runningSave)
  const held = useRef<{action: NavigationAction; isSaved: NonNullable<typeof save>}>(undefined)
  const goOn = useEffectEvent(() => {
    const {action, isSaved} = held.current ?? {}
    held.current = undefined
    // A failure has its own dialog, and the text is still there.
    if (action && isSaved && getState().supplier.profile[isSaved]) navigationService.dispatch(action)
  })
  useEffect(() => {
    if (!save) goOn()
  }, [save])

  // An iPhone's swipe can't be held back but by this hook.
  usePreventRemove(save !== undefined, ({data: {action}}) => {
    if (isOthers()) navigationService.dispatch(action)
    // Also for a screen that closes itself once it is saved: it leads where its user wanted to go meanwhile.
    else if (save) held.current ??= {action, isSaved: save}
  })

  const mayLeave = useEffectEvent((action: NavigationAction) => {
    if (save || isOthers()) return true
    if (isGoingBack(navigation, action) || !(hasUnsaved?.() || hasUnsavedText(key))) return true
    // What lies above would cover the question.
    if (!navigationService.isShown(name)) navigationService.navigate({routeName: name, params})
    way.open(action)
    return false
  })
  useEffect(
    () =>
      navigation.addListener('beforeRemove', event => {
        if (!mayLeave(event.data.action)) event.preventDefault()
      }),
    [navigation],
  )
  return (
    <UnsavedDialog
      visible={way.isOpen}
      onStay={way.close}
      onLeave={() => way.item && navigationService.dispatch(way.item)}
    />
  )
}
