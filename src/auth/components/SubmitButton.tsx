import {useForm, useFormState} from 'react-final-form'
import {Button} from '@/Component/Button'
import type {Displayable} from '@/intl'

interface SubmitButtonProps {
  label: Displayable
  isBusy?: boolean
}

/** Sends its form; sleeps while a field is wrong, a field is still being checked, or the screen is busy. */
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
