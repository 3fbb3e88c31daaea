import {useState} from 'react'
import type {Displayable} from '../displayable'
import type {FieldSettings} from './Textarea'

/** The props that the form library passes to the control of a field. Without `meta` the field has no errors. */
export interface FieldBinding<Value = unknown, Change = Value> {
  input: {
    value?: Value | null
    onChange?: (value: Change) => void
    onFocus?: () => void
    onBlur?: () => void
  }
  meta?: {touched?: boolean; error?: Displayable; submitError?: Displayable}
}

/** A field shows no error until it has been touched. */
export const shownError = (meta: FieldBinding['meta']): Displayable | undefined =>
  meta?.touched ? meta.error || meta.submitError || undefined : undefined

const asText = (value: unknown) => (value === undefined || value === null ? '' : String(value))

/** Connects a text field to the form. The typed text shows at once, even if the form stores it later. */
export function useFieldText(
  {onChange, onFocus, onBlur, value}: FieldBinding<unknown, string>['input'],
  inputProps?: FieldSettings,
) {
  const [text, setText] = useState(() => asText(value))
  const [formValue, setFormValue] = useState(value)
  if (value !== formValue) {
    setFormValue(value)
    setText(asText(value))
  }
  const change = (typed: string) => {
    setText(typed)
    onChange?.(typed)
  }
  const boundProps: FieldSettings = {
    ...inputProps,
    value: text,
    onFocus: event => {
      onFocus?.()
      inputProps?.onFocus?.(event)
    },
    onBlur: event => {
      onBlur?.()
      inputProps?.onBlur?.(event)
    },
  }
  return [boundProps, change] as const
}
