import {useState} from 'react'
import {Form} from 'react-final-form'
import {FormattedMessage} from 'react-intl'
import {StyleSheet, View} from 'react-native'
import {noSubscription} from '@/Component/fields/formFields'
import {IntlPhoneInput} from '@/intl/phone'
import {useAppDispatch, useAppSelector} from '@/core'
import type {ScreenProps} from '@/core'
import {clearProfileError, clearSmsError} from './actions'
import {AuthPage} from './components/AuthPage'
import {Consent} from './components/Consent'
import {EmailField} from './components/EmailField'
import {FormMonitor} from './components/FormMonitor'
import {HubDialogs} from './components/HubDialogs'
import {PasswordFields} from './components/PasswordFields'
import {SubmitButton} from './components/SubmitButton'
import {loginMessages} from './texts'
import type {UpdateProfileParams} from './updateProfileParams'
import {useUpdateProfile} from './useUpdateProfile'
import type {UpdateProfileValues} from './useUpdateProfile'
import {validateEmail} from './validateEmail'

const phoneTitle = <FormattedMessage {...loginMessages.phoneTitle} />

/** The registration hub: asks for the data that a new account, or that of a signed-in pro, still lacks. */
export function UpdateProfileScreen({navigation, route: {params}}: ScreenProps<UpdateProfileParams>) {
  const {mode, methodFrom, fields, extraData} = params
  const dispatch = useAppDispatch()
  const hub = useUpdateProfile(navigation, params)
  const [validateNewEmail] = useState(() => validateEmail())
  const smsError = useAppSelector(state => state.phone.error.errorMessage)
  const updateError = useAppSelector(state => state.profile.error.errorMessage)
  const isSocial = mode === 'register' && methodFrom === 'social'
  const hasPhone = fields.includes('phone')

  const clearErrors = () => {
    if (smsError) dispatch(clearSmsError())
    if (updateError) dispatch(clearProfileError())
  }
  return (
    <AuthPage
      description={
        <FormattedMessage
          defaultMessage={'請補充個人資料，完成登記。\n資料將用於收取兌換碼及確認通知。'}
          id="updateProfileScreenV2.description"
        />
      }
      leftButton={{icon: 'close', onPress: hub.close}}
      title={<FormattedMessage defaultMessage="補充資料" id="updateProfileScreenV2.header" />}
    >
      <Form<UpdateProfileValues>
        initialValues={extraData?.initialValues}
        onSubmit={hub.submit}
        subscription={noSubscription}
      >
        {() => (
          <View style={styles.fields}>
            <FormMonitor onValuesChanged={clearErrors} />
            {hasPhone && (
              <IntlPhoneInput
                checkPhoneRegistered={!isSocial}
                customError={smsError}
                label={phoneTitle}
                placeholder={phoneTitle}
              />
            )}
            {fields.includes('email') && (
              <EmailField
                // If the form has a phone number, the code screen shows why an update failed.
                customError={hasPhone ? undefined : updateError}
                validate={isSocial ? undefined : validateNewEmail}
              />
            )}
            {mode === 'register' && fields.includes('password') && (
              <PasswordFields confirmPlaceholder={<FormattedMessage {...loginMessages.confirmPasswordPlaceholder} />} />
            )}
            <View style={styles.consent}>
              <Consent />
            </View>
            <SubmitButton
              isBusy={hub.isBusy}
              label={<FormattedMessage defaultMessage="繼續" id="updateProfileScreenV2.continue" />}
            />
          </View>
        )}
      </Form>
      <HubDialogs hub={hub} />
    </AuthPage>
  )
}

const styles = StyleSheet.create({
  fields: {rowGap: 16},
  consent: {marginTop: 8},
})
