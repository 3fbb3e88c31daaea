import {Form} from 'react-final-form'
import {FormattedMessage} from 'react-intl'
import {ScrollView, StyleSheet, Text} from 'react-native'
import {loginMessages, ResetPasswordSuccessDialog} from '@/auth'
import {USER_TYPE} from '@/buildSettings'
import {FooterButtonWrapper} from '@/Component/bars/FooterButtonWrapper'
import {Header} from '@/Component/bars/Header'
import {Button} from '@/Component/buttons/Button'
import {ModalLayer} from '@/Component/layers/ModalLayer'
import {KeyboardAvoidingView} from '@/Component/layout/KeyboardAvoidingView'
import {colorTokens, typography} from '@/Component/tokens'
import {getUser, logout, useAppDispatch, useAppSelector} from '@/core'
import type {ScreenProps} from '@/core'
import {MIN_LENGTH, PasswordField} from './PasswordField'
import {useNewPassword} from './useNewPassword'
import type {PasswordValues} from './useNewPassword'

const newPasswordLabel = <FormattedMessage id="changePasswordScreen.newPassword" defaultMessage="新密碼" />

/** Changes the password, or sets the first one. Either way, the pro then has to sign in with it. */
export function ChangePasswordScreen({navigation}: ScreenProps) {
  const dispatch = useAppDispatch()
  const {mustResetPassword} = useAppSelector(getUser)
  const {isBusy, isDone, close, refusal, clearRefusal, submit} = useNewPassword()
  const refusalOf = (field: keyof PasswordValues) => ({
    customError: refusal?.field === field ? refusal.message : undefined,
    onInputChange: clearRefusal,
  })

  const signInAgain = () => {
    close()
    dispatch(logout(USER_TYPE))
  }
  return (
    <KeyboardAvoidingView style={styles.screen}>
      <Header
        leftIconButtonType={{type: 'back', onPress: navigation.goBack}}
        title={<FormattedMessage id="changePasswordScreen.header" defaultMessage="管理密碼" />}
      />
      <Form<PasswordValues> onSubmit={submit} subscription={{hasValidationErrors: true}}>
        {({handleSubmit, hasValidationErrors}) => (
          <>
            <ScrollView contentContainerStyle={styles.content} keyboardShouldPersistTaps="handled" style={styles.form}>
              <Text role="heading" style={styles.title}>
                {mustResetPassword ? (
                  <FormattedMessage id="changePasswordScreen.setPassword" defaultMessage="設定密碼" />
                ) : (
                  <FormattedMessage id="changePasswordScreen.changePassword" defaultMessage="更改密碼" />
                )}
              </Text>
              <Text style={styles.tip}>
                <FormattedMessage {...loginMessages.passwordHint} values={{length: MIN_LENGTH}} />
              </Text>
              {mustResetPassword ? (
                <PasswordField name="password" label={<FormattedMessage {...loginMessages.password} />} />
              ) : (
                <>
                  <PasswordField
                    name="oldPassword"
                    {...refusalOf('oldPassword')}
                    label={<FormattedMessage id="changePasswordScreen.currentPassword" defaultMessage="現有密碼" />}
                  />
                  <PasswordField name="newPassword" {...refusalOf('newPassword')} label={newPasswordLabel} />
                </>
              )}
              <PasswordField
                name="confirmPassword"
                onInputChange={clearRefusal}
                repeats={mustResetPassword ? 'password' : 'newPassword'}
                label={<FormattedMessage {...loginMessages.confirmPassword} />}
              />
            </ScrollView>
            <FooterButtonWrapper collapseWithKeyboardOpened>
              <Button
                color="appColor"
                disabled={hasValidationErrors || refusal !== undefined}
                label={<FormattedMessage id="changePasswordScreen.submitBtn" defaultMessage="確認" />}
                loading={isBusy}
                onPress={() => void handleSubmit()}
              />
            </FooterButtonWrapper>
          </>
        )}
      </Form>
      <ResetPasswordSuccessDialog
        buttonLabel="relogin"
        hasSetupPasswordBefore={mustResetPassword}
        onClick={signInAgain}
        visible={isDone}
      />
      {/* Blocks the screen: a pro who left now would not know which password is valid. */}
      <ModalLayer visible={isBusy} />
    </KeyboardAvoidingView>
  )
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: colorTokens.white},
  form: {flex: 1},
  content: {padding: 16, rowGap: 16},
  title: typography.Title2,
  tip: {...typography.BodyLight, color: colorTokens.grey50, marginTop: -8},
})
