import type {Displayable} from '../displayable'
import {shownError, type FieldBinding} from './binding'
import {Dropdown, type DropdownProps} from './Dropdown'

interface DropdownControlProps<Value = unknown>
  extends Omit<DropdownProps<Value>, 'onChange' | 'selectedValue' | 'error'>, FieldBinding<Value> {
  /** Called after the form has stored the choice. */
  onChange?: (value: Value) => void
  /** Set by the screen; the field's own error comes first. */
  customError?: Displayable | null
}

export function DropdownControl<Value>({input, meta, onChange, customError, ...rest}: DropdownControlProps<Value>) {
  const message = shownError(meta) || customError
  return (
    <Dropdown
      {...rest}
      error={message ? {value: message} : undefined}
      selectedValue={input.value as Value}
      onChange={value => {
        input.onChange?.(value)
        onChange?.(value)
      }}
    />
  )
}
