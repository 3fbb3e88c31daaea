import type {Displayable} from '../displayable'
import {Dropdown, type DropdownProps} from './Dropdown'
import type {FormFieldProps} from './TextInputControl'

export interface DropdownControlProps<Value = unknown> extends Omit<DropdownProps<Value>, 'onChange' | 'selectedValue' | 'error'>, FormFieldProps {
  /** After the form has taken the choice in. */
  onChange?: (value: Value) => void
  /** Set by the screen; the field's own error comes first. */
  customError?: Displayable | null
}

export function DropdownControl<Value>({input, meta, onChange, customError, ...rest}: DropdownControlProps<Value>) {
  const message = (meta.touched && (meta.error || meta.submitError)) || customError
  return (
    <Dropdown
      {...rest}
      error={message ? {value: message} : undefined}
      selectedValue={input.value as Value}
      onChange={value => {
        input.onChange?.(value as never)
        onChange?.(value)
      }}
    />
  )
}
