import type {FormApi} from 'final-form'
import {useEffect, useRef, useState} from 'react'
import {Form} from 'react-final-form'
import {FormattedMessage} from 'react-intl'
import {StyleSheet, View} from 'react-native'
import type {TextInput} from 'react-native'
import {useBackPress} from '@/Component/hooks'
import type {Displayable} from '@/Component/displayable'
import {
  clearAuthError,
  getIsAuthenticated,
  login,
  preloadScreen,
  UniversalTracker,
  useAppDispatch,
  useAppSelector,
  useMutationWithError,
} from '@/core'
import {noSubscription} from '@/Component/fields/formFields'
import type {ScreenProps} from '@/core'
import {clock} from '@/platform/clock'
import {keyboard} from '@/platform/keyboard'
import {AuthPage} from './components/AuthPage'
import {ContactCsButton} from './components/ContactCsButton'
import {CurrentPasswordField} from './components/CurrentPasswordField'
import {EmailField} from './components/EmailField'
import {SubmitButton} from './components/SubmitButton'
import {TextLink} from './components/TextLink'
import {loginMessages} from './texts'
import {checkEmailExist} from './requests'
import type {UpdateProfileParams} from './updateProfileParams'
import {useChange} from './useChange'

interface Values {
  email: string
  password?: string
}

const description = (
  <FormattedMessage
    defaultMessage={'如以未登記的電郵登入，\n系統會自動為你建立新帳戶'}
    id="emailLoginScreenV2.description"
  />
)

/** Asks for the e-mail first, then for the password of its account. Without an account, the registration opens. */
export function EmailLoginScreen({navigation, route}: ScreenProps<{onRegisterSuccess?: () => void}>) {
  const dispatch = useAppDispatch()
  const isAuthenticated = useAppSelector(getIsAuthenticated)
  const isSigningIn = useAppSelector(state => state.auth.logging)
  const loginError = useAppSelector(state => state.auth.error)
  const check = useMutationWithError(checkEmailExist, {}, true)
  /** The e-mail of an existing account. While it is set, the form asks for the password. */
  const [accountEmail, setAccountEmail] = useState<string>()
  /** The account for which a password may already have been typed. */
  const lastAccountEmail = useRef<string>(undefined)
  const [error, setError] = useState<Displayable>()
  const clearInlineError = () => setError(undefined)
  const emailField = useRef<TextInput>(null)

  useEffect(() => {
    UniversalTracker.mpEventTrack('Login Screen Viewed', {type: 'email', business_model: 'Generic'})
    preloadScreen('UpdateProfile')
    const stopWaiting = clock.afterInteractions(() => emailField.current?.focus())
    return () => {
      stopWaiting()
      keyboard.dismiss()
      dispatch(clearAuthError())
    }
  }, [dispatch])

  useEffect(() => {
    if (isAuthenticated) UniversalTracker.logEvent('Login', 'APP-Login-PW-Email-Success')
  }, [isAuthenticated])

  useChange(isSigningIn, () => {
    // A registration on top of this screen shows its own failures.
    if (!isSigningIn && !isAuthenticated && accountEmail) setError(loginError.errorMessage)
  })

  const goBack = () => {
    if (!accountEmail) return navigation.goBack()
    clearInlineError()
    setAccountEmail(undefined)
  }
  useBackPress(goBack)

  const openRegistration = (email: string) => {
    const params: UpdateProfileParams = {
      mode: 'register',
      methodFrom: 'email',
      fields: ['phone', 'password'],
      extraData: {email},
      onSuccessCallback: route.params?.onRegisterSuccess,
    }
    navigation.navigate('UpdateProfile', params)
  }

  const isBusy = check.isLoading || isSigningIn
  const openPasswordStep = (email: string, form: FormApi<Values>) => {
    if (email !== lastAccountEmail.current) form.change('password', undefined)
    lastAccountEmail.current = email
    setAccountEmail(email)
  }
  const submit = ({email, password}: Values, form: FormApi<Values>) => {
    if (isBusy) return
    clearInlineError()
    if (accountEmail) {
      dispatch(login({email: accountEmail, password, loginMethod: 'Email', slient: true}))
      return
    }
    check.mutate(
      {email},
      {
        onSuccess: ({data}) => (data?.exists ? openPasswordStep(email, form) : openRegistration(email)),
        onError: failure => setError(failure.errorMessage),
      },
    )
  }

  return (
    <AuthPage
      description={accountEmail ? undefined : description}
      leftButton={{icon: 'back', onPress: goBack}}
      rightComponent={<ContactCsButton />}
      title={<FormattedMessage {...(accountEmail ? loginMessages.loginLabel : loginMessages.pageHeader)} />}
    >
      <Form<Values> onSubmit={submit} subscription={noSubscription}>
        {() => (
          <View style={styles.form}>
            {accountEmail ? (
              <CurrentPasswordField
                customError={error}
                label={<FormattedMessage {...loginMessages.passwordPlaceholder} />}
                onInputChange={clearInlineError}
              />
            ) : (
              <EmailField
                customError={error}
                inputRef={emailField}
                isLocked={check.isLoading}
                onInputChange={clearInlineError}
              />
            )}
            <SubmitButton
              isBusy={isBusy}
              label={<FormattedMessage {...(accountEmail ? loginMessages.loginLabel : loginMessages.nextStep)} />}
            />
            {!!accountEmail && (
              <TextLink
                label={<FormattedMessage {...loginMessages.forgetPassword} />}
                onPress={() => navigation.navigate('ForgetPassword')}
              />
            )}
          </View>
        )}
      </Form>
    </AuthPage>
  )
}

const styles = StyleSheet.create({form: {rowGap: 24}})
