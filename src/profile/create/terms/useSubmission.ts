import {useState} from 'react'
import {useOnTurnTrue} from '@/Component/hooks'
import {lackedSession, submitProfile, triggerError, useAppDispatch, useAppSelector} from '@/core'
import type {ErrorRecord} from '@/core'
import {selectProfileDetail} from '../../selectors'

export function useSubmission(onSubmitted: () => void) {
  const dispatch = useAppDispatch()
  const profileId = useAppSelector(state => selectProfileDetail(state).id)
  const {
    submittingProfile: isBusy,
    profileSubmitted,
    submitProfileError,
  } = useAppSelector(state => state.supplier.profile)
  const [error, setError] = useState<ErrorRecord>()

  useOnTurnTrue(!isBusy, () => {
    if (profileSubmitted) onSubmitted()
    // The app's error dialog has a button to sign in.
    else if (lackedSession(submitProfileError)) dispatch(triggerError(submitProfileError))
    else setError(submitProfileError ?? {})
  })

  return {
    isBusy,
    error,
    clearError: () => setError(undefined),
    submit: (choice: {autoList: boolean; createContract: boolean}) => {
      if (profileId !== undefined) dispatch(submitProfile({profileId, ...choice}))
    },
  }
}
