import {useState} from 'react'
import type {Displayable} from '../displayable'
import type {FieldSettings} from './Textarea'

/** What the form library hands a control for one field. An empty or missing `meta` is a field without errors. */
export interface FieldBinding<Value = unknown, Change = Value> {
  input: {
    value?: Value | null
    onChange?: (value: Change) => void
    onFocus?: () => void
    onBlur?: () => void
  }
  meta?: {touched?: boolean; error?: Displayable; submitError?: Displayable}
}

/** A field keeps quiet until the person has been in it. */
export const shownError = (meta: FieldBinding['meta']): Displayable | undefined =>
  meta?.touched ? meta.error || meta.submitError || undefined : undefined

const asText = (value: unknown) => (value === undefined || value === null ? '' : String(value))

/** A field's text with its way back to the form. What was typed shows at once, whenever the form takes it in. */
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
