import {type ComponentProps, useState} from 'react'
import {Textarea} from './Textarea'
import {type FieldInput, type FieldMeta, shownError} from './kit/field'

type TextareaProps = ComponentProps<typeof Textarea>

interface TextareaControlProps extends Omit<TextareaProps, 'error' | 'onChange'> {
  input: FieldInput<string>
  meta?: FieldMeta
}

export function TextareaControl({input, meta, inputProps, ...rest}: TextareaControlProps) {
  // The box shows its own copy, so that typing never waits for the form.
  const [text, setText] = useState(input.value || '')
  const [formValue, setFormValue] = useState(input.value)
  if (input.value !== formValue) {
    setFormValue(input.value)
    if (input.value !== text) setText(input.value || '')
  }

  return (
    <Textarea {...rest} error={shownError(meta)}
      inputProps={{
        ...inputProps,
        value: text,
        onFocus: event => { input.onFocus?.(); inputProps?.onFocus?.(event) },
        onBlur: event => { input.onBlur?.(); inputProps?.onBlur?.(event) },
      }}
      onChange={changed => { setText(changed); input.onChange?.(changed) }} />
  )
}
