import {useState} from 'react'
import {Form} from 'react-final-form'
import {FormattedMessage} from 'react-intl'
import {StyleSheet, View} from 'react-native'
import {noSubscription} from '@/Component/fields/formFields'
import {getIsAuthenticated, register, useAppDispatch, useAppSelector} from '@/core'
import type {ScreenProps} from '@/core'
import {AuthPage} from './components/AuthPage'
import {CreateAccountSuccessModal} from './components/CreateAccountSuccessModal'
import {PasswordFields} from './components/PasswordFields'
import {SubmitButton} from './components/SubmitButton'
import {TextLink} from './components/TextLink'
import {loginMessages} from './texts'
import type {AccountValues} from './updateProfileParams'
import {useChange} from './useChange'

interface CreatePasswordParams extends AccountValues {
  onSuccessCallback?: () => void
}

/** The last step of a registration by phone. The password can be skipped. */
export function CreatePasswordScreen({navigation, route}: ScreenProps<CreatePasswordParams>) {
  const {onSuccessCallback, countryCode, phone, vcode, email} = route.params
  const dispatch = useAppDispatch()
  const isAuthenticated = useAppSelector(getIsAuthenticated)
  const isSigningIn = useAppSelector(state => state.auth.logging)
  const [isCreated, setIsCreated] = useState(false)
  useChange(isAuthenticated, () => {
    if (isAuthenticated) setIsCreated(true)
  })

  const createAccount = (password?: string) => {
    if (!isSigningIn) dispatch(register({countryCode, phone, vcode, email, password}))
  }
  const close = () => {
    setIsCreated(false)
    navigation.dismiss?.()
    onSuccessCallback?.()
  }
  return (
    <AuthPage
      description={
        <FormattedMessage defaultMessage="你可以之後再建立密碼" id="screenV2.login.createPasswordScreen.description" />
      }
      leftButton={{icon: 'back', onPress: navigation.goBack}}
      title={<FormattedMessage defaultMessage="建立密碼" id="screenV2.login.createPasswordScreen.header" />}
    >
      <Form<{password: string}> onSubmit={({password}) => createAccount(password)} subscription={noSubscription}>
        {() => (
          <View style={styles.form}>
            <PasswordFields confirmPlaceholder={<FormattedMessage {...loginMessages.passwordPlaceholder} />} />
            <SubmitButton isBusy={isSigningIn} label={<FormattedMessage {...loginMessages.confirm} />} />
          </View>
        )}
      </Form>
      <TextLink
        label={<FormattedMessage {...loginMessages.skip} />}
        onPress={() => createAccount()}
        style={styles.skip}
      />
      <CreateAccountSuccessModal onClose={close} visible={isCreated} />
    </AuthPage>
  )
}

const styles = StyleSheet.create({form: {rowGap: 24}, skip: {marginTop: 16}})
