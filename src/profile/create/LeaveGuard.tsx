import {usePreventRemove} from '@react-navigation/native'
import type {NavigationAction} from '@react-navigation/native'
import {useState} from 'react'
import {useForm} from 'react-final-form'
import {navigationService, sessionOwner} from '@/core'
import {useLayer} from '../components/useLayer'
import {useNextStep} from '../components/useNextStep'
import type {ProfileFormValues} from '../formValues'
import {hasUnsaved} from './draftData'
import {LeaveSheet} from './LeaveSheet'

interface LeaveGuardProps {
  isSaved: (values: ProfileFormValues) => boolean
  saveDraft: (values: ProfileFormValues, goOn: () => void) => void
}

/** Stands inside the wizard's form: whatever closes the screen, be it a notification, has to wait for what is not saved. */
export function LeaveGuard({isSaved, saveDraft}: LeaveGuardProps) {
  const form = useForm<ProfileFormValues>()
  const [writer] = useState(sessionOwner.get)
  const way = useLayer<NavigationAction>()
  const nextStep = useNextStep()

  usePreventRemove(true, ({data: {action}}) => {
    const {values, initialValues = {}} = form.getState()
    const isOthers = sessionOwner.get() !== writer
    if (isOthers || isSaved(values) || !hasUnsaved(values, initialValues)) return navigationService.dispatch(action)
    // What lies above would cover the question.
    if (!navigationService.isShown('CreateSupplierProfile')) navigationService.navigate({routeName: 'CreateSupplierProfile'})
    way.open(action)
  })

  const goOn = () => way.item && navigationService.dispatch(way.item)
  const closeAnd = (step: () => void) => () => {
    nextStep.choose(step)
    way.close()
  }
  return (
    <LeaveSheet visible={way.isOpen} onStay={way.close} onCloseAnimationEnd={nextStep.take} onLeave={closeAnd(goOn)}
      onSave={closeAnd(() => saveDraft(form.getState().values, goOn))} />
  )
}
