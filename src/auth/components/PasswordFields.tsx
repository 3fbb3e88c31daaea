import {Field} from 'react-final-form'
import {FormattedMessage} from 'react-intl'
import {StyleSheet, View} from 'react-native'
import type {Displayable} from '@/Component/displayable'
import {PasswordInputControl} from '@/Component/fields/PasswordInputControl'
import {checkConfirmPassword, composeValidators, minLength, required} from '@/Component/fields/validators'
import {loginMessages} from '../texts'
import {useReturnKey} from '../useReturnKey'

const MIN_LENGTH = 6

const lengthHint = <FormattedMessage {...loginMessages.passwordHint} values={{length: MIN_LENGTH}} />
const validPassword = composeValidators(required, minLength(MIN_LENGTH, lengthHint))
const matchingPassword = composeValidators(
  validPassword,
  checkConfirmPassword('password', <FormattedMessage {...loginMessages.confirmPasswordNotMatch} />),
)

/** A new password, typed twice. */
export function PasswordFields({confirmPlaceholder}: {confirmPlaceholder: Displayable}) {
  const returnKey = useReturnKey()
  return (
    <View style={styles.fields}>
      <Field<string> name="password" validate={validPassword}>
        {({input, meta}) => (
          <PasswordInputControl
            assistiveText={lengthHint}
            input={input}
            inputProps={{
              autoComplete: 'new-password',
              placeholder: <FormattedMessage {...loginMessages.passwordPlaceholder} />,
            }}
            label={<FormattedMessage {...loginMessages.password} />}
            meta={meta}
          />
        )}
      </Field>
      <Field<string> name="confirmPassword" validate={matchingPassword}>
        {({input, meta}) => (
          <PasswordInputControl
            input={input}
            inputProps={{...returnKey, autoComplete: 'new-password', placeholder: confirmPlaceholder}}
            label={<FormattedMessage {...loginMessages.confirmPassword} />}
            meta={meta}
          />
        )}
      </Field>
    </View>
  )
}

const styles = StyleSheet.create({fields: {rowGap: 16}})
