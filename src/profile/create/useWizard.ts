import {useEffect, useEffectEvent, useState} from 'react'
import {useIsOpen} from '@/Component/hooks'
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

/** The road through the wizard. Each step is kept on the back end before the next one shows. */
export function useWizard(navigation: ScreenNavigation, {pageFrom, profileId}: CreateSupplierProfileParams) {
  const dispatch = useAppDispatch()
  const stored = useAppSelector(selectProfileDetail)
  const start = useAppSelector(selectFormStart)
  const localeId = useAppSelector(state => state.supplier.profile.profileLocaleId)
  const userLogo = useAppSelector(state => getUser(state).logoUrl)
  // A draft that is continued has its category.
  const [step, setStep] = useState<WizardStep>(profileId === undefined ? 'category' : 'basic-info')
  const [hasTerms, setHasTerms] = useState(false)
  const [isSubmitted, setIsSubmitted] = useState(false)

  const isOpen = useIsOpen()

  const save = (values: ProfileFormValues, goOn: () => void) => {
    keyboard.dismiss()
    dispatch(
      updateProfile(draftDataOf(step, values, {stored, start, userLogo}), {
        // Whoever has left meanwhile is not led anywhere.
        onSuccessCallback: () => {
          if (isOpen.current) goOn()
        },
      }),
    )
  }
  const goOn = () => {
    const next = STEPS[STEPS.indexOf(step) + 1]
    if (next) setStep(next)
    else setHasTerms(true)
  }
  const leave = () => {
    // Whoever has opened something else meanwhile stays there, and finds the saved form again on the way back.
    if (!navigation.isFocused()) return
    if (pageFrom === 'onboarding') navReset({index: 1, routes: [{name: 'Supplier'}, {name: 'ProfileList'}]})
    else navigation.goBack()
  }

  const former = STEPS[STEPS.indexOf(step) - 1]
  /** On the first step of a first sign-in there is nowhere to go back to but the welcome. */
  const canGoBack = former !== undefined || pageFrom !== 'onboarding'
  const goBack = () => {
    if (former) setStep(former)
    else navigation.goBack()
  }
  // The phone's own button leads one step back, too, and from the first to the welcome, which goes on with the draft.
  const takeBackPress = useEffectEvent(() => {
    if (isSubmitted || !navigation.isFocused()) return false
    if (former) setStep(former)
    else if (canGoBack || stored.id === undefined) return false
    else navigation.popTo('CreateProfileInstruction', {profileId: stored.id, defaultLocaleId: localeId})
    return true
  })
  useEffect(() => back.onPress(() => takeBackPress()), [])

  return {
    step,
    goBack: canGoBack ? goBack : undefined,
    submitStep: (values: ProfileFormValues) => save(values, goOn),
    saveDraft: (values: ProfileFormValues) => save(values, leave),
    terms: {
      visible: hasTerms && !isSubmitted,
      onClose: () => setHasTerms(false),
      onSubmitted: () => setIsSubmitted(true),
    },
    isSubmitted,
  }
}

/** Tells of each step that is shown, also on the way back. */
export function useStepViewed(step: WizardStep | undefined): void {
  useEffect(() => {
    if (!step) return
    UniversalTracker.mpEventTrack('Profile Creation Step Viewed', {profile_creation_step: step, business_model: 'Lead'})
  }, [step])
}
