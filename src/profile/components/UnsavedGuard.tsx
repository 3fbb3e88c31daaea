import {useNavigation, usePreventRemove, useRoute} from '@react-navigation/native'
import type {NavigationAction} from '@react-navigation/native'
import {useEffect, useEffectEvent, useRef, useState} from 'react'
import {isGoingBack} from '@/Component/hooks'
import {navigationService, watchUserChange, useAppSelector, useAppStore} from '@/core'
import type {RootState} from '@/core'
import {UnsavedDialog} from './UnsavedDialog'
import {hasUnsavedText} from './unsavedText'
import {useLayer} from './useLayer'

const SAVES = [
  ['updatingProfile', 'updatedProfile'],
  ['submittingProfile', 'profileSubmitted'],
  ['updatingPriceItem', 'updatedPriceItem'],
  ['updatingLicense', 'updatedLicense'],
  ['updatingLicenseSequence', 'updatedLicenseSequence'],
] as const
/** If a save is in flight, the name of the flag that will show whether it succeeded. */
const successFlagOfSave = ({supplier: {profile}}: RootState) => SAVES.find(([isSaving]) => profile[isSaving])?.[1]

/** True while the app leaves after the pro's confirmation, which counts for all screens that close with this one. */
let isLeavingConfirmed = false

function leave(action: NavigationAction) {
  isLeavingConfirmed = true
  navigationService.dispatch(action)
  isLeavingConfirmed = false
}

interface UnsavedGuardProps {
  /** Whether the screen's own form has unsaved changes. */
  hasUnsaved?: () => boolean
}

/**
 * Guards unsaved text on an editing screen. Going back discards it; leaving by a notification or link has to be
 * confirmed. While a save is in flight, leaving waits until it has succeeded.
 */
export function UnsavedGuard({hasUnsaved}: UnsavedGuardProps) {
  const {key, name, params} = useRoute()
  const navigation = useNavigation()
  const {getState} = useAppStore()
  /** True once somebody else has signed in. After a session has merely ended, the text still belongs to this pro. */
  const [hasNewUser] = useState(watchUserChange)
  const exit = useLayer<NavigationAction>()

  const successFlag = useAppSelector(successFlagOfSave)
  const isSaving = successFlag !== undefined
  /** The action that would have closed this screen during a save. */
  const postponed = useRef<{action: NavigationAction; successFlag: NonNullable<typeof successFlag>}>(undefined)
  const leaveIfSaved = useEffectEvent(() => {
    const leaving = postponed.current
    postponed.current = undefined
    // After a failed save the pro stays: an error dialog opens, and the text is still there.
    if (leaving && getState().supplier.profile[leaving.successFlag]) navigationService.dispatch(leaving.action)
  })
  useEffect(() => {
    if (!isSaving) leaveIfSaved()
  }, [isSaving])

  // Only this hook can block the back swipe on an iPhone.
  usePreventRemove(isSaving, ({data: {action}}) => {
    if (hasNewUser()) navigationService.dispatch(action)
    // Only the first action counts: where the pro wanted to go wins over the screen closing itself after the save.
    else if (successFlag) postponed.current ??= {action, successFlag}
  })

  const mayLeave = useEffectEvent((action: NavigationAction) => {
    if (isLeavingConfirmed || isSaving || hasNewUser()) return true
    if (isGoingBack(navigation, action) || !(hasUnsaved?.() || hasUnsavedText(key))) return true
    // Bring this screen to the front first, or the screen above it would cover the dialog.
    if (!navigationService.isShown(name)) navigationService.navigate({routeName: name, params})
    exit.open(action)
    return false
  })
  useEffect(
    () =>
      navigation.addListener('beforeRemove', event => {
        if (!mayLeave(event.data.action)) event.preventDefault()
      }),
    [navigation],
  )
  return <UnsavedDialog visible={exit.isOpen} onClose={exit.close} onLeave={() => exit.item && leave(exit.item)} />
}
