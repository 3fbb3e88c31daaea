import {Field, Form} from 'react-final-form'
import {FormattedMessage} from 'react-intl'
import {ScrollView, StyleSheet, View} from 'react-native'
import {FooterButtonWrapper} from '@/Component/bars/FooterButtonWrapper'
import {Header} from '@/Component/bars/Header'
import {Button} from '@/Component/buttons/Button'
import {noSubscription} from '@/Component/fields/formFields'
import {TextInputControl} from '@/Component/fields/TextInputControl'
import {composeValidators, parseEmail, required, requiredText, validEmail} from '@/Component/fields/validators'
import {ModalLayer} from '@/Component/layers/ModalLayer'
import {KeyboardAvoidingView} from '@/Component/layout/KeyboardAvoidingView'
import {colorTokens} from '@/Component/tokens'
import {getUser, revalidateToken, useAppDispatch, useAppSelector} from '@/core'
import type {ScreenProps} from '@/core'
import {IntlPhoneInput} from '@/intl/phone'
import {UserAvatarUploader} from '@/profile/avatar'
import {useSaveInfo} from './useSaveInfo'
import type {PersonalInfo} from './useSaveInfo'

const requiredEmail = composeValidators(required, validEmail)

/** The pro's own picture, names, phone number and e-mail address. */
export function ProfileSettingsScreen({navigation}: ScreenProps) {
  const dispatch = useAppDispatch()
  // If the session ends, the account is empty, but the form keeps its values.
  const user = useAppSelector(getUser, (before, now) => before === now || !now.userId)
  const {fullname = '', name = '', countryCode = '', phone = '', email = '', logoUrl} = user
  const {isSaving, save} = useSaveInfo()
  return (
    <KeyboardAvoidingView style={styles.screen}>
      <Header
        leftIconButtonType={{type: 'back', onPress: navigation.goBack}}
        title={<FormattedMessage id="profileSettingsScreen.header" defaultMessage="個人檔案" />}
      />
      <Form<PersonalInfo>
        initialValues={{fullname, name, countryCode, phone, email}}
        // The account may be re-fetched while the pro types. Unsaved changes must survive the new initial values.
        keepDirtyOnReinitialize
        onSubmit={save}
        subscription={noSubscription}
      >
        {({handleSubmit}) => (
          <>
            <ScrollView contentContainerStyle={styles.content} keyboardShouldPersistTaps="handled" style={styles.form}>
              <View style={styles.avatar}>
                <UserAvatarUploader
                  logoUrl={logoUrl}
                  onUploaded={address => dispatch(revalidateToken({logoUrl: address}))}
                  size={80}
                />
              </View>
              <Field<string> name="fullname" validate={requiredText}>
                {field => (
                  <TextInputControl
                    {...field}
                    inputProps={{autoComplete: 'name', autoCorrect: false}}
                    label={<FormattedMessage id="profileSettingsScreen.fullname" defaultMessage="聯絡人" />}
                  />
                )}
              </Field>
              <Field<string> name="name" validate={requiredText}>
                {field => (
                  <TextInputControl
                    {...field}
                    inputProps={{autoCorrect: false}}
                    label={<FormattedMessage id="profileSettingsScreen.nickname" defaultMessage="暱稱" />}
                  />
                )}
              </Field>
              <IntlPhoneInput
                defaultCountryCode={countryCode}
                label={<FormattedMessage id="profileSettingsScreen.phone" defaultMessage="手提電話" />}
              />
              <Field<string> name="email" parse={parseEmail} validate={requiredEmail}>
                {field => (
                  <TextInputControl
                    {...field}
                    inputProps={{autoComplete: 'email', autoCorrect: false, keyboardType: 'email-address'}}
                    label={<FormattedMessage id="profileSettingsScreen.email" defaultMessage="電郵地址" />}
                  />
                )}
              </Field>
            </ScrollView>
            <FooterButtonWrapper collapseWithKeyboardOpened>
              <Button
                color="appColor"
                label={<FormattedMessage id="profileSettingsScreen.submitBtn" defaultMessage="儲存" />}
                loading={isSaving}
                onPress={() => void handleSubmit()}
              />
            </FooterButtonWrapper>
          </>
        )}
      </Form>
      {/* Blocks the screen until the outcome is known. */}
      <ModalLayer visible={isSaving} />
    </KeyboardAvoidingView>
  )
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: colorTokens.white},
  form: {flex: 1},
  content: {padding: 16, rowGap: 16},
  avatar: {alignItems: 'center', paddingVertical: 8},
})
