import {useForm} from 'react-final-form'
import {changesIn} from '../changes'
import {useLeaveGuard} from '../components/useLeaveGuard'
import {useNextStep} from '../components/useNextStep'
import type {ProfileFormValues} from '../formValues'
import {LeaveSheet} from './LeaveSheet'

interface LeaveGuardProps {
  saveDraft: (values: ProfileFormValues, goOn: () => void) => void
}

/** Stands inside the wizard's form, which is left with a draft or for good. */
export function LeaveGuard({saveDraft}: LeaveGuardProps) {
  const form = useForm<ProfileFormValues>()
  const nextStep = useNextStep()
  const {isAsking, stay, leave} = useLeaveGuard(() => {
    const {values, initialValues = {}} = form.getState()
    return changesIn(values, initialValues)
  })
  const closeAnd = (step: () => void) => () => {
    nextStep.choose(step)
    stay()
  }
  return (
    <LeaveSheet visible={isAsking} onStay={stay} onCloseAnimationEnd={nextStep.take} onLeave={closeAnd(leave)}
      onSave={closeAnd(() => saveDraft(form.getState().values, leave))} />
  )
}
