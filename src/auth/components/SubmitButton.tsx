import {useForm, useFormState} from 'react-final-form'
import type {Displayable} from '@/Component/displayable'
import {Button} from '@/Component/buttons/Button'

interface SubmitButtonProps {
  label: Displayable
  isBusy?: boolean
}

/** Submits its form. Disabled while a field is invalid or still being checked, or the screen is busy. */
export function SubmitButton({label, isBusy = false}: SubmitButtonProps) {
  const {submit} = useForm()
  const {hasValidationErrors, validating} = useFormState({subscription: {hasValidationErrors: true, validating: true}})
  return (
    <Button
      color="appColor"
      disabled={hasValidationErrors || validating || isBusy}
      label={label}
      loading={isBusy}
      onPress={() => void submit()}
    />
  )
}
