import type {ComponentProps} from 'react'
import {shownError, type FieldBinding, useFieldText} from './binding'
import {Textarea} from './Textarea'

interface TextareaControlProps
  extends Omit<ComponentProps<typeof Textarea>, 'error' | 'onChange'>, FieldBinding<string> {}

export function TextareaControl({input, meta, inputProps, ...rest}: TextareaControlProps) {
  const [boundProps, change] = useFieldText(input, inputProps)
  return <Textarea {...rest} error={shownError(meta)} inputProps={boundProps} onChange={change} />
}
