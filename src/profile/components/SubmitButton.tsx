import {useForm, useFormState} from 'react-final-form'
import {Button} from '@/Component/buttons/Button'
import type {Displayable} from '@/Component/displayable'

/** Submits the surrounding form. It re-renders only when the form becomes valid or invalid. */
export function SubmitButton({label}: {label: Displayable}) {
  const form = useForm()
  const {hasValidationErrors = false} = useFormState({subscription: {hasValidationErrors: true}})
  return <Button color="appColor" disabled={hasValidationErrors} onPress={() => void form.submit()} label={label} />
}
