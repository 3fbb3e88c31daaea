import {useEffect, useState} from 'react'
import {Form} from 'react-final-form'
import {FormattedMessage} from 'react-intl'
import {StyleSheet, View} from 'react-native'
import type {Displayable} from '@/Component/displayable'
import {noSubscription} from '@/Component/fields/formFields'
import {DialogWrapper} from '@/Component/layers/DialogWrapper'
import {triggerLoading, triggerLoadingComplete, UniversalTracker, useAppDispatch, useMutationWithError} from '@/core'
import type {ScreenProps} from '@/core'
import {clock} from '@/platform/clock'
import {keyboard} from '@/platform/keyboard'
import {AuthPage} from './components/AuthPage'
import {EmailField} from './components/EmailField'
import {EventSVGIcon} from './components/pictures'
import {SubmitButton} from './components/SubmitButton'
import {sendResetPasswordEmail} from './requests'

/** Time for the loading overlay to close before the dialog opens. */
const AFTER_OVERLAY_MS = 300

export function ForgetPasswordScreen({navigation}: ScreenProps) {
  const dispatch = useAppDispatch()
  const [error, setError] = useState<Displayable>()
  const [isSent, setIsSent] = useState(false)
  const request = useMutationWithError(
    sendResetPasswordEmail,
    {
      onMutate: () => void dispatch(triggerLoading()),
      onSettled: () => void dispatch(triggerLoadingComplete()),
      onSuccess: () => void clock.after(AFTER_OVERLAY_MS, () => setIsSent(true)),
      onError: failure => setError(failure.errorMessage),
    },
    true,
  )

  useEffect(() => {
    UniversalTracker.mpTrackPageView({page_name: 'Forget Password', business_model: 'Generic'}, 'Forget Password')
    return () => keyboard.dismiss()
  }, [])

  const submit = ({email}: {email: string}) => {
    keyboard.dismiss()
    if (!request.isLoading) request.mutate(email)
  }
  const returnToLogin = () => {
    setIsSent(false)
    navigation.goBack()
  }
  return (
    <AuthPage
      description={
        <FormattedMessage
          defaultMessage={'請提供你於Vako註冊的電郵地址\n以收取登入協助'}
          id="forgetPasswordScreenV2.description"
        />
      }
      leftButton={{icon: 'back', onPress: navigation.goBack}}
      title={<FormattedMessage defaultMessage="忘記密碼" id="forgetPasswordScreenV2.header" />}
    >
      <Form<{email: string}> onSubmit={submit} subscription={noSubscription}>
        {() => (
          <View style={styles.form}>
            <EmailField
              autoFocus
              customError={error}
              label={null}
              onInputChange={() => setError(undefined)}
              placeholder={<FormattedMessage defaultMessage="電郵" id="forgetPasswordScreenV2.emailPlaceHolder" />}
            />
            <SubmitButton
              isBusy={request.isLoading}
              label={<FormattedMessage defaultMessage="發送電郵" id="forgetPasswordScreenV2.submitBtn" />}
            />
          </View>
        )}
      </Form>
      <DialogWrapper
        actions={[
          {
            label: <FormattedMessage defaultMessage="登入" id="forgetPasswordScreenV2.successBtn" />,
            color: 'appColor',
            onPress: returnToLogin,
          },
        ]}
        header={<FormattedMessage defaultMessage="你的密碼已重設" id="forgetPasswordScreenV2.successHeader" />}
        message={
          <FormattedMessage defaultMessage="請以新密碼重新登入Vako帳戶" id="forgetPasswordScreenV2.successMsg" />
        }
        middleIcon={<EventSVGIcon />}
        visible={isSent}
      />
    </AuthPage>
  )
}

const styles = StyleSheet.create({form: {rowGap: 24}})
