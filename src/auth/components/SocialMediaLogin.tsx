import {StyleSheet, View} from 'react-native'
import {APP_TYPE} from '@/buildSettings'
import {OwnText} from '@/Component/texts/OwnText'
import {
  appleLogin,
  facebookOAuthLogin,
  googleLogin,
  lineOAuthLogin,
  navigationService,
  triggerError,
  triggerLoading,
  triggerLoadingComplete,
  useAppDispatch,
  useMutationWithError,
} from '@/core'
import {clock} from '@/platform/clock'
import {providers} from '@/platform/sign-in'
import {checkIdentity} from '../requests'
import type {SocialLoginType, UpdateProfileParams} from '../updateProfileParams'
import {
  AppleLoginButton,
  appleLoginAcceptable,
  FBLoginButton,
  GoogleLoginButton,
  LineLoginButton,
} from './ProviderButtons'

const logins = {
  appleLogin: {provider: 'apple', login: appleLogin},
  googleLogin: {provider: 'google', login: googleLogin},
  fbLogin: {provider: 'facebook', login: facebookOAuthLogin},
  lineLogin: {provider: 'line', login: lineOAuthLogin},
} as const

const isOffered = {
  apple: appleLoginAcceptable,
  google: providers.isAvailable('google'),
  // Pros do not sign in by Facebook; they may still bind it to their account.
  facebook: APP_TYPE !== 'supplier' && providers.isAvailable('facebook'),
  line: providers.isAvailable('line'),
}
/** A build may know none of the providers. */
export const offersProviders = Object.values(isOffered).some(Boolean)

/** A dialog opens once the overlay has gone. */
const AFTER_OVERLAY_MS = 500

const providerFailure = {
  errorHead: (
    <OwnText defaultMessage="登入發生錯誤" english="Login failed" id="componentV2.socialMediaLogin.authFailHeader" />
  ),
  errorMessage: (
    <OwnText
      defaultMessage="第三方登入發生錯誤，請使用其他登入方法"
      english="This login did not work. Please use another way to log in."
      id="componentV2.socialMediaLogin.authFailMessage"
    />
  ),
}

/** Signs the owner of a known identity in; an unknown one goes on to the registration. */
export function SocialMediaLogin({onRegisterSuccess}: {onRegisterSuccess?: () => void}) {
  const dispatch = useAppDispatch()
  const check = useMutationWithError(
    checkIdentity,
    {
      onMutate: () => void dispatch(triggerLoading()),
      onSettled: () => void dispatch(triggerLoadingComplete()),
    },
    true,
  )

  const goOn = (type: SocialLoginType, accessToken: string) => {
    const {provider, login} = logins[type]
    check.mutate(
      {provider, accessToken},
      {
        onError: failure =>
          clock.after(AFTER_OVERLAY_MS, () => {
            dispatch(triggerError({errorMessage: failure.errorMessage}))
          }),
        onSuccess: ({data}) => {
          if (data?.exists) {
            dispatch(login({accessToken}))
            return
          }
          const params: UpdateProfileParams = {
            mode: 'register',
            methodFrom: 'social',
            fields: ['email', 'phone'],
            extraData: {
              initialValues: {email: data?.email},
              socialLoginType: type,
              submitSocialLogin: values => dispatch(login({...values, accessToken})),
            },
            onSuccessCallback: onRegisterSuccess,
          }
          navigationService.navigate({routeName: 'UpdateProfile', params})
        },
      },
    )
  }
  const onError = () => void dispatch(triggerError(providerFailure))

  return (
    <View style={styles.buttons}>
      {isOffered.apple && (
        <AppleLoginButton onAuthenticated={({identityToken}) => goOn('appleLogin', identityToken)} onError={onError} />
      )}
      {isOffered.google && (
        <GoogleLoginButton onAuthenticated={({accessToken}) => goOn('googleLogin', accessToken)} onError={onError} />
      )}
      {isOffered.facebook && <FBLoginButton onAuthenticated={({token}) => goOn('fbLogin', token)} onError={onError} />}
      {isOffered.line && (
        <LineLoginButton onAuthenticated={({accessToken}) => goOn('lineLogin', accessToken)} onError={onError} />
      )}
    </View>
  )
}

const styles = StyleSheet.create({buttons: {rowGap: 8}})
