import {useForm, useFormState} from 'react-final-form'
import {Button} from '@/Component/buttons/Button'
import type {Displayable} from '@/Component/displayable'

/** Saves the form around. It follows whether that is valid, and nothing else of what is typed. */
export function SubmitButton({label}: {label: Displayable}) {
  const form = useForm()
  const {hasValidationErrors = false} = useFormState({subscription: {hasValidationErrors: true}})
  return <Button color="appColor" disabled={hasValidationErrors} onPress={() => void form.submit()} label={label} />
}
