import {Field} from 'react-final-form'
import {FormattedMessage} from 'react-intl'
import {loginMessages} from '@/auth'
import type {Displayable} from '@/Component/displayable'
import {PasswordInputControl} from '@/Component/fields/PasswordInputControl'
import {checkConfirmPassword, composeValidators, minLength, required} from '@/Component/fields/validators'
import type {PasswordValues} from './useNewPassword'

export const MIN_LENGTH = 6

const validPassword = composeValidators(
  required,
  minLength(MIN_LENGTH, <FormattedMessage {...loginMessages.passwordHint} values={{length: MIN_LENGTH}} />),
)
const matching = (field: keyof PasswordValues) =>
  composeValidators(
    validPassword,
    checkConfirmPassword(field, <FormattedMessage {...loginMessages.confirmPasswordNotMatch} />),
  )
const matchingValidators = {password: matching('password'), newPassword: matching('newPassword')}

interface PasswordFieldProps {
  name: keyof PasswordValues
  label: Displayable
  /** The field whose password is typed again. */
  repeats?: keyof typeof matchingValidators
  customError?: Displayable
  onInputChange?: () => void
}

export const PasswordField = ({name, repeats, ...props}: PasswordFieldProps) => (
  // Remounts when `repeats` changes, because the form doesn't validate again when only a validator changes.
  <Field<string> key={repeats} name={name} validate={repeats ? matchingValidators[repeats] : validPassword}>
    {field => (
      <PasswordInputControl
        {...props}
        {...field}
        inputProps={{
          autoComplete: name === 'oldPassword' ? 'current-password' : 'new-password',
          placeholder: repeats ? (
            <FormattedMessage {...loginMessages.confirmPasswordPlaceholder} />
          ) : (
            <FormattedMessage {...loginMessages.passwordPlaceholder} />
          ),
        }}
      />
    )}
  </Field>
)
