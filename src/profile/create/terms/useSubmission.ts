import {useState} from 'react'
import {useTurnsTrue} from '@/Component/hooks'
import {submitProfile, useAppDispatch, useAppSelector} from '@/core'
import type {ErrorRecord} from '@/core'
import {selectProfileDetail} from '../../selectors'

/** Hands the open profile in, and tells how that went. */
export function useSubmission(onSubmitted: () => void) {
  const dispatch = useAppDispatch()
  const profileId = useAppSelector(state => selectProfileDetail(state).id)
  const {
    submittingProfile: isBusy,
    profileSubmitted,
    submitProfileError,
  } = useAppSelector(state => state.supplier.profile)
  const [error, setError] = useState<ErrorRecord>()

  useTurnsTrue(!isBusy, () => {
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
