import {FormattedMessage} from 'react-intl'
import {StyleSheet, View} from 'react-native'
import {APP_TYPE} from '@/buildSettings'
import {
  appleLogin,
  facebookOAuthLogin,
  googleLogin,
  lineOAuthLogin,
  triggerError,
  triggerLoading,
  triggerLoadingComplete,
  useAppDispatch,
  useMutationWithError,
} from '@/core'
import type {ScreenNavigation} from '@/core'
import {clock} from '@/platform/clock'
import {providers} from '@/platform/sign-in'
import type {ProviderName} from '@/platform/sign-in'
import {failureText} from '../failureText'
import {checkIdentity} from '../requests'
import type {SocialLoginType, UpdateProfileParams} from '../updateProfileParams'
import {ProviderButton} from './ProviderButton'

interface Offer {
  name: ProviderName
  type: SocialLoginType
  login: typeof appleLogin | typeof googleLogin | typeof facebookOAuthLogin | typeof lineOAuthLogin
}

const OFFERS: readonly Offer[] = [
  {name: 'apple', type: 'appleLogin', login: appleLogin},
  {name: 'google', type: 'googleLogin', login: googleLogin},
  {name: 'facebook', type: 'fbLogin', login: facebookOAuthLogin},
  {name: 'line', type: 'lineLogin', login: lineOAuthLogin},
]

/** Pros do not sign in by Facebook; they may still bind it to their account. */
export const offeredProviders = OFFERS.filter(({name}) =>
  providers.isAvailable(name) && (name !== 'facebook' || APP_TYPE !== 'supplier'))

/** A dialog opens once the overlay has gone. */
const AFTER_OVERLAY_MS = 500

const providerFailure = {
  errorHead: <FormattedMessage defaultMessage="登入發生錯誤" id="componentV2.socialMediaLogin.authFailHeader" />,
  errorMessage: (
    <FormattedMessage
      defaultMessage="第三方登入發生錯誤，請使用其他登入方法"
      id="componentV2.socialMediaLogin.authFailMessage"
    />
  ),
}

interface SocialMediaLoginProps {
  navigation: ScreenNavigation
  onRegisterSuccess?: () => void
}

/** Signs the owner of a known identity in; an unknown one goes on to the registration. */
export function SocialMediaLogin({navigation, onRegisterSuccess}: SocialMediaLoginProps) {
  const dispatch = useAppDispatch()
  const check = useMutationWithError(checkIdentity, {
    onMutate: () => void dispatch(triggerLoading()),
    onSettled: () => void dispatch(triggerLoadingComplete()),
  }, true)

  const goOn = ({name, type, login}: Offer, accessToken: string) => check.mutate({provider: name, accessToken}, {
    onError: failure => clock.after(AFTER_OVERLAY_MS, () => {
      dispatch(triggerError({errorMessage: failureText(failure)}))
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
      navigation.navigate('UpdateProfile', params)
    },
  })

  return (
    <View style={styles.buttons}>
      {offeredProviders.map(offer => (
        <ProviderButton
          key={offer.name}
          name={offer.name}
          onAuthenticated={({accessToken}) => goOn(offer, accessToken)}
          onError={() => dispatch(triggerError(providerFailure))}
        />
      ))}
    </View>
  )
}

const styles = StyleSheet.create({buttons: {rowGap: 8}})
