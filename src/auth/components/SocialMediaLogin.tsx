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
  // Pros can't sign in with Facebook, but may still bind it to their account.
  facebook: APP_TYPE !== 'supplier' && providers.isAvailable('facebook'),
  line: providers.isAvailable('line'),
}
/** False in a build that has none of the providers. */
export const offersProviders = Object.values(isOffered).some(Boolean)

/** Time for the loading overlay to close before a dialog opens. */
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

/** Signs in with another provider's account. If no account of ours is bound to it, the registration opens. */
export function SocialMediaLogin({onRegisterSuccess}: {onRegisterSuccess?: () => void}) {
  const dispatch = useAppDispatch()
  const request = useMutationWithError(
    checkIdentity,
    {
      onMutate: () => void dispatch(triggerLoading()),
      onSettled: () => void dispatch(triggerLoadingComplete()),
    },
    true,
  )

  const check = (type: SocialLoginType, accessToken: string) => {
    const {provider, login} = logins[type]
    request.mutate(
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
        <AppleLoginButton onAuthenticated={({identityToken}) => check('appleLogin', identityToken)} onError={onError} />
      )}
      {isOffered.google && (
        <GoogleLoginButton onAuthenticated={({accessToken}) => check('googleLogin', accessToken)} onError={onError} />
      )}
      {isOffered.facebook && <FBLoginButton onAuthenticated={({token}) => check('fbLogin', token)} onError={onError} />}
      {isOffered.line && (
        <LineLoginButton onAuthenticated={({accessToken}) => check('lineLogin', accessToken)} onError={onError} />
      )}
    </View>
  )
}

const styles = StyleSheet.create({buttons: {rowGap: 8}})
