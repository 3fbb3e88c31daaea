import {useState} from 'react'
import {useOnTurnTrue} from '@/Component/hooks'
import {submitProfile, useAppDispatch, useAppSelector} from '@/core'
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
