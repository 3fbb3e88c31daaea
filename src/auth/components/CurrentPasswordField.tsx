import {Field} from 'react-final-form'
import {FormattedMessage} from 'react-intl'
import type {Displayable} from '@/Component/displayable'
import {PasswordInputControl} from '@/Component/fields/PasswordInputControl'
import {required} from '@/Component/fields/validators'
import {loginMessages} from '../texts'
import {useReturnKey} from '../useReturnKey'

interface CurrentPasswordFieldProps {
  label: Displayable
  customError?: Displayable
  onInputChange?: () => void
}

/** The password of an existing account. */
export function CurrentPasswordField(props: CurrentPasswordFieldProps) {
  const returnKey = useReturnKey()
  return (
    <Field<string> name="password" validate={required}>
      {({input, meta}) => (
        <PasswordInputControl
          {...props}
          input={input}
          inputProps={{
            ...returnKey,
            autoComplete: 'current-password',
            placeholder: <FormattedMessage {...loginMessages.passwordPlaceholder} />,
          }}
          meta={meta}
        />
      )}
    </Field>
  )
}
