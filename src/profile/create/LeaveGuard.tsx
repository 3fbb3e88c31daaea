import {useEffect, useEffectEvent} from 'react'
import {useForm, useFormState} from 'react-final-form'
import {useLeaveGuard} from '../components/useLeaveGuard'
import {useNextStep} from '../components/useNextStep'
import type {ProfileFormValues} from '../formValues'
import {hasUnsaved} from './draftData'
import {LeaveSheet} from './LeaveSheet'

interface LeaveGuardProps {
  isSaved: (values: ProfileFormValues) => boolean
  saveDraft: (values: ProfileFormValues, goOn: () => void) => void
}

/** Stands inside the wizard's form, which is left with a draft or for good. */
export function LeaveGuard({isSaved, saveDraft}: LeaveGuardProps) {
  const form = useForm<ProfileFormValues>()
  const nextStep = useNextStep()
  const isUnsaved = () => {
    const {values, initialValues = {}} = form.getState()
    return !isSaved(values) && hasUnsaved(values, initialValues)
  }
  const {isAsking, stay, leave} = useLeaveGuard(isUnsaved)
  const {initialValues} = useFormState({subscription: {initialValues: true}})
  const checkAgain = useEffectEvent(() => {
    if (isAsking && !isUnsaved()) stay()
  })
  // A save that was under way as the question came may answer it.
  useEffect(() => checkAgain(), [initialValues])
  const closeAnd = (step: () => void) => () => {
    nextStep.choose(step)
    stay()
  }
  return (
    <LeaveSheet visible={isAsking} onStay={stay} onCloseAnimationEnd={nextStep.take} onLeave={closeAnd(leave)}
      onSave={closeAnd(() => saveDraft(form.getState().values, leave))} />
  )
}
