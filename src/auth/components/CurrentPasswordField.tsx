import {Field} from 'react-final-form'
import {FormattedMessage} from 'react-intl'
import {PasswordInputControl} from '@/Component/PasswordInputControl'
import {required} from '@/Component/validators'
import type {Displayable} from '@/intl'
import {loginMessages} from '../messages'
import {useReturnKey} from '../useReturnKey'

interface CurrentPasswordFieldProps {
  label: Displayable
  customError?: Displayable
  onInputChange?: () => void
}

/** The password of an account that is there. */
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
