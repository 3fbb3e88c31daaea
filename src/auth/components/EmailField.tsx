import type {Ref} from 'react'
import {Field, useForm} from 'react-final-form'
import {FormattedMessage} from 'react-intl'
import type {TextInput} from 'react-native'
import {EntryLoading} from '@/Component/waiting/EntryLoading'
import {useTextOf, type Displayable} from '@/Component/displayable'
import {TextInputControl} from '@/Component/fields/TextInputControl'
import {composeValidators, parseEmail, required, validEmail} from '@/Component/fields/validators'
import {loginMessages} from '../texts'
import {useReturnKey} from '../useReturnKey'

const requiredEmail = composeValidators(required, validEmail)
const title = <FormattedMessage {...loginMessages.emailTitle} />

interface EmailFieldProps {
  validate?: (value: string | undefined) => Displayable | undefined | Promise<Displayable | undefined>
  /** An error from the back end. */
  customError?: Displayable
  onInputChange?: () => void
  label?: Displayable | null
  placeholder?: Displayable
  autoFocus?: boolean
  /** Makes the field read-only while its value is being submitted. */
  isLocked?: boolean
  inputRef?: Ref<TextInput>
}

export function EmailField({validate = requiredEmail, label = title, placeholder = title, ...props}: EmailFieldProps) {
  const textOf = useTextOf()
  const {resetFieldState} = useForm()
  const returnKey = useReturnKey()
  return (
    <Field<string> name="email" parse={parseEmail} validate={validate}>
      {({input, meta}) => (
        <TextInputControl
          customError={props.customError}
          input={input}
          inputProps={{
            ...returnKey,
            'aria-label': textOf(placeholder),
            autoComplete: 'email',
            autoFocus: props.autoFocus,
            editable: !props.isLocked,
            keyboardType: 'email-address',
            onFocus: () => {
              // A plain string means that the check itself failed, as when offline: the same address is checked again.
              if (typeof meta.error === 'string') resetFieldState('email')
            },
            placeholder,
          }}
          inputRef={props.inputRef}
          label={label ?? undefined}
          meta={meta}
          onInputChange={props.onInputChange}
          suffixComponent={meta.validating ? <EntryLoading size={16} /> : undefined}
        />
      )}
    </Field>
  )
}
