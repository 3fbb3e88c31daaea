import {useEffect, useState} from 'react'
import {Field, Form} from 'react-final-form'
import {FormattedMessage} from 'react-intl'
import {StyleSheet, View} from 'react-native'
import {useBackPress} from '@/Component/hooks'
import {useTextOf, type Displayable} from '@/Component/displayable'
import {noSubscription} from '@/Component/fields/formFields'
import {TextInputControl} from '@/Component/fields/TextInputControl'
import {composeValidators, minLength, required} from '@/Component/fields/validators'
import type {Validator} from '@/Component/fields/validators'
import {lackedSession, logout, revalidateToken, UniversalTracker, useAppDispatch, useMutationWithError} from '@/core'
import type {ScreenProps} from '@/core'
import {clock} from '@/platform/clock'
import {keyboard} from '@/platform/keyboard'
import {AuthPage} from './components/AuthPage'
import {ResetPasswordSuccessDialog} from './components/ResetPasswordSuccessDialog'
import {SubmitButton} from './components/SubmitButton'
import {replacePassword} from './requests'
import {useReturnKey} from './useReturnKey'

interface Values {
  newPassword: string
  confirmPassword: string
}

const passwordMinLength = minLength(
  6,
  <FormattedMessage defaultMessage="長度最少6個字" id="resetPasswordScreenV2.passwordMin" />,
)
const validPassword = composeValidators(required, passwordMinLength)
const notRepeated = <FormattedMessage defaultMessage="密碼不一致" id="resetPasswordScreenV2.confirmPasswordNotMatch" />
const repeatsNewPassword: Validator = (value, allValues) =>
  value && value === (allValues as Values).newPassword ? undefined : notRepeated

/** Replaces a temporary password. The pro can't leave this screen before that is done. */
export function ResetPasswordScreen({navigation, route}: ScreenProps<{onSuccessCallback?: () => void}>) {
  const [isReplaced, setIsReplaced] = useState(false)
  const [error, setError] = useState<Displayable>()
  const dispatch = useAppDispatch()
  const request = useMutationWithError(
    replacePassword,
    {
      onSuccess: () => {
        setIsReplaced(true)
        dispatch(revalidateToken({mustResetPassword: false, tempPassword: false}))
      },
      onError: failure => {
        setError(failure.errorMessage)
        // This page has no other way back to the sign-in.
        if (lackedSession(failure)) dispatch(logout())
      },
    },
    true,
  )
  useBackPress(() => {})

  useEffect(() => {
    UniversalTracker.mpTrackPageView({page_name: 'Reset Password', business_model: 'Generic'}, 'Reset Password')
    return () => keyboard.dismiss()
  }, [])

  const submit = ({newPassword}: Values) => {
    keyboard.dismiss()
    if (!request.isLoading) request.mutate(newPassword)
  }
  const finish = () => {
    setIsReplaced(false)
    navigation.dismiss?.()
    clock.afterInteractions(() => route.params?.onSuccessCallback?.())
  }
  return (
    <AuthPage
      description={<FormattedMessage defaultMessage="請輸入你的新密碼" id="resetPasswordScreenV2.description" />}
      title={<FormattedMessage defaultMessage="重設密碼" id="resetPasswordScreenV2.header" />}
    >
      <Form<Values> onSubmit={submit} subscription={noSubscription}>
        {() => (
          <View style={styles.form}>
            <NewPasswordField
              autoFocus
              name="newPassword"
              placeholder={<FormattedMessage defaultMessage="密碼" id="resetPasswordScreenV2.newPasswordPlaceholder" />}
              validate={validPassword}
            />
            <NewPasswordField
              customError={error}
              name="confirmPassword"
              placeholder={
                <FormattedMessage defaultMessage="再次輸入密碼" id="resetPasswordScreenV2.confirmPasswordPlaceholder" />
              }
              validate={repeatsNewPassword}
            />
            <SubmitButton
              isBusy={request.isLoading}
              label={<FormattedMessage defaultMessage="提交" id="resetPasswordScreenV2.submitBtn" />}
            />
          </View>
        )}
      </Form>
      <ResetPasswordSuccessDialog buttonLabel="relogin" onClick={finish} visible={isReplaced} />
    </AuthPage>
  )
}

interface NewPasswordFieldProps {
  name: keyof Values
  placeholder: Displayable
  validate: Validator
  customError?: Displayable
  autoFocus?: boolean
}

function NewPasswordField({name, placeholder, validate, customError, autoFocus}: NewPasswordFieldProps) {
  const textOf = useTextOf()
  const returnKey = useReturnKey()
  return (
    <Field<string> name={name} validate={validate}>
      {({input, meta}) => (
        <TextInputControl
          customError={customError}
          input={input}
          inputProps={{
            ...(name === 'confirmPassword' && returnKey),
            'aria-label': textOf(placeholder),
            autoComplete: 'new-password',
            autoFocus,
            placeholder,
            secureTextEntry: true,
          }}
          meta={meta}
        />
      )}
    </Field>
  )
}

const styles = StyleSheet.create({form: {rowGap: 16}})
