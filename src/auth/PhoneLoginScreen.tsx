import {Form} from 'react-final-form'
import {FormattedMessage} from 'react-intl'
import {StyleSheet, View} from 'react-native'
import {noSubscription} from '@/Component/fields/formFields'
import {IntlPhoneInput} from '@/intl/phone'
import type {ScreenProps} from '@/core'
import {AuthPage} from './components/AuthPage'
import {ContactCsButton} from './components/ContactCsButton'
import {CurrentPasswordField} from './components/CurrentPasswordField'
import {FormMonitor} from './components/FormMonitor'
import {SubmitButton} from './components/SubmitButton'
import {TextLink} from './components/TextLink'
import {loginMessages} from './texts'
import {usePhoneSignIn} from './usePhoneSignIn'
import type {PhoneLoginValues} from './usePhoneSignIn'

const phoneTitle = <FormattedMessage {...loginMessages.phoneTitle} />

const smsTexts = {
  title: <FormattedMessage {...loginMessages.pageHeader} />,
  description: (
    <FormattedMessage
      defaultMessage={'如未以登記的電話號碼登入，\n系統會自動為你建立新帳戶'}
      id="phoneLoginScreenV2.description"
    />
  ),
  submit: <FormattedMessage defaultMessage="發送SMS驗證碼" id="phoneLoginScreenV2.sendSMS" />,
  switchMode: <FormattedMessage defaultMessage="使用密碼登入" id="phoneLoginScreenV2.usePasswordLogin" />,
}
const passwordTexts = {
  title: <FormattedMessage {...loginMessages.loginLabel} />,
  description: undefined,
  submit: <FormattedMessage {...loginMessages.loginLabel} />,
  switchMode: <FormattedMessage defaultMessage="使用SMS登入" id="phoneLoginScreenV2.useSMSLogin" />,
}

export function PhoneLoginScreen({navigation, route}: ScreenProps<{onRegisterSuccess?: () => void}>) {
  const signIn = usePhoneSignIn(navigation, route.params?.onRegisterSuccess)
  const isByPassword = signIn.mode === 'password'
  const texts = isByPassword ? passwordTexts : smsTexts
  return (
    <AuthPage
      description={texts.description}
      leftButton={{icon: 'back', onPress: navigation.goBack}}
      rightComponent={<ContactCsButton />}
      title={texts.title}
    >
      <Form<PhoneLoginValues> onSubmit={signIn.submit} subscription={noSubscription}>
        {() => (
          <View style={styles.form}>
            <FormMonitor onValuesChanged={signIn.clearError} />
            <IntlPhoneInput customError={signIn.error} label={phoneTitle} placeholder={phoneTitle} />
            {isByPassword && <CurrentPasswordField label={<FormattedMessage {...loginMessages.password} />} />}
            <View style={styles.button}>
              <SubmitButton isBusy={signIn.isBusy} label={texts.submit} />
            </View>
            <View style={[styles.links, isByPassword && styles.apart]}>
              {isByPassword && (
                <TextLink
                  label={<FormattedMessage {...loginMessages.forgetPassword} />}
                  onPress={() => navigation.navigate('ForgetPassword')}
                />
              )}
              <TextLink label={texts.switchMode} onPress={signIn.switchMode} />
            </View>
          </View>
        )}
      </Form>
    </AuthPage>
  )
}

const styles = StyleSheet.create({
  form: {rowGap: 16},
  button: {marginTop: 8},
  links: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', columnGap: 16, rowGap: 8},
  apart: {justifyContent: 'space-between'},
})
