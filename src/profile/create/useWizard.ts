import {useEffect, useEffectEvent, useState} from 'react'
import {useIsMounted} from '@/Component/hooks'
import {getUser, navReset, UniversalTracker, updateProfile, useAppDispatch, useAppSelector} from '@/core'
import type {ScreenNavigation} from '@/core'
import {back} from '@/platform/back'
import {keyboard} from '@/platform/keyboard'
import type {ProfileFormValues} from '../formValues'
import {selectFormStart, selectProfileDetail} from '../selectors'
import {draftDataOf} from './draftData'
import type {WizardStep} from './draftData'
import type {CreateSupplierProfileParams} from './params'

const STEPS: readonly WizardStep[] = ['category', 'basic-info', 'supplementary-info']

/** Navigation between the wizard's steps. Each step is saved on the back end before the next one opens. */
export function useWizard(navigation: ScreenNavigation, {pageFrom, profileId}: CreateSupplierProfileParams) {
  const dispatch = useAppDispatch()
  const stored = useAppSelector(selectProfileDetail)
  const start = useAppSelector(selectFormStart)
  const localeId = useAppSelector(state => state.supplier.profile.profileLocaleId)
  const userLogo = useAppSelector(state => getUser(state).logoUrl)
  // A draft already has its category.
  const [step, setStep] = useState<WizardStep>(profileId === undefined ? 'category' : 'basic-info')
  const [isTermsOpen, setIsTermsOpen] = useState(false)
  const [isSubmitted, setIsSubmitted] = useState(false)

  const isOpen = useIsMounted()

  const save = (values: ProfileFormValues, onSaved: () => void) => {
    keyboard.dismiss()
    dispatch(
      updateProfile(draftDataOf(step, values, {stored, start, userLogo}), {
        // Does nothing if the pro has left the wizard meanwhile.
        onSuccessCallback: () => {
          if (isOpen.current) onSaved()
        },
      }),
    )
  }
  const openNextStep = () => {
    const next = STEPS[STEPS.indexOf(step) + 1]
    if (next) setStep(next)
    else setIsTermsOpen(true)
  }
  const closeWizard = () => {
    // If the pro has opened another screen meanwhile, stay there. The saved form is still open below it.
    if (!navigation.isFocused()) return
    if (pageFrom === 'onboarding') navReset({index: 1, routes: [{name: 'Supplier'}, {name: 'ProfileList'}]})
    else navigation.goBack()
  }

  const previous = STEPS[STEPS.indexOf(step) - 1]
  /** After a first sign-in, the first step has no back button: only the welcome screen is behind it. */
  const canGoBack = previous !== undefined || pageFrom !== 'onboarding'
  const goBack = () => {
    if (previous) setStep(previous)
    else navigation.goBack()
  }
  // The phone's back button also goes one step back. The welcome screen gets the draft's id, to continue it later.
  const handleBackPress = useEffectEvent(() => {
    if (isSubmitted || !navigation.isFocused()) return false
    if (previous) setStep(previous)
    else if (canGoBack || stored.id === undefined) return false
    else navigation.popTo('CreateProfileInstruction', {profileId: stored.id, defaultLocaleId: localeId})
    return true
  })
  useEffect(() => back.onPress(() => handleBackPress()), [])

  return {
    step,
    goBack: canGoBack ? goBack : undefined,
    submitStep: (values: ProfileFormValues) => save(values, openNextStep),
    saveDraft: (values: ProfileFormValues) => save(values, closeWizard),
    terms: {
      visible: isTermsOpen && !isSubmitted,
      onClose: () => setIsTermsOpen(false),
      onSubmitted: () => setIsSubmitted(true),
    },
    isSubmitted,
  }
}

/** Tracks each step that is shown, also when going back. */
export function useStepViewed(step: WizardStep | undefined): void {
  useEffect(() => {
    if (!step) return
    UniversalTracker.mpEventTrack('Profile Creation Step Viewed', {profile_creation_step: step, business_model: 'Lead'})
  }, [step])
}
