import {cloneElement} from 'react'
import type {ReactElement, ReactNode} from 'react'
import {FormattedMessage} from 'react-intl'
import {StyleSheet, View} from 'react-native'
import {Button} from '@/Component/buttons/Button'
import type {ButtonProps} from '@/Component/buttons/Button'
import {AppleSVGIcon, FacebookSVGIcon, GoogleSVGIcon, LineSVGIcon} from '@/Component/icons'
import {colorTokens, typography, WIDTH} from '@/Component/tokens'
import {appleLogin, facebookOAuthLogin, googleLogin, lineOAuthLogin} from '@/core'
import {providers} from '@/platform/sign-in'
import {useProviderSignIn} from '../useProviderSignIn'
import type {IdentityCallbacks, Provider} from '../useProviderSignIn'

interface ProviderButtonProps<Identity> extends IdentityCallbacks<Identity> {
  /** A control that replaces the standard button. */
  children?: ReactElement<{onPress?: () => void}>
}

interface Appearance {
  label: ReactElement
  logo: ReactNode
  button: Pick<ButtonProps, 'color' | 'variant' | 'customButtonContainerStyle'>
}

/** On a small phone the longest label would otherwise touch the logo. */
export const providerLabelStyle = WIDTH < 360 && {fontSize: typography.BodyBold.fontSize}

function makeButton<Identity>({label, logo, button, ...provider}: Provider<Identity> & Appearance) {
  return function ProviderButton({children, ...callbacks}: ProviderButtonProps<Identity>) {
    const signIn = useProviderSignIn(provider, callbacks)
    const onPress = () => void signIn()
    if (children) return cloneElement(children, {onPress})
    return (
      <View>
        <Button {...button} label={label} onPress={onPress} customFontStyle={providerLabelStyle} />
        <View pointerEvents="none" style={styles.logo}>
          {logo}
        </View>
      </View>
    )
  }
}

const {white, apple, facebook, line} = colorTokens
const filled = (backgroundColor: string): Appearance['button'] => ({
  color: 'appColor',
  customButtonContainerStyle: {backgroundColor},
})

/** Signing in with Apple is possible on iPhones only. */
export const appleLoginAcceptable = providers.isAvailable('apple')

export const AppleLoginButton = makeButton({
  name: 'apple',
  trackedAs: 'Apple',
  login: appleLogin,
  identityOf: ({accessToken}) => ({identityToken: accessToken}),
  pressEvent: 'APP-Login-Apple-Click',
  confirmEvent: 'APP-Login-Apple-Confirm',
  failure: {
    errorHead: <FormattedMessage defaultMessage="錯誤" id="appleLoginButton.error.title" />,
    errorMessage: (
      <FormattedMessage defaultMessage="未能成功驗證你的Apple 賬戶，請重新再試。" id="appleLoginButton.error.message" />
    ),
  },
  label: <FormattedMessage defaultMessage="使用 APPLE 登入" id="appleLoginButton.buttonText" />,
  logo: <AppleSVGIcon color={white} height={20} width={20} />,
  button: filled(apple),
})

export const GoogleLoginButton = makeButton({
  name: 'google',
  trackedAs: 'Google',
  login: googleLogin,
  identityOf: ({accessToken}) => ({accessToken}),
  pressEvent: 'APP-Login-Google-Confirm',
  failure: {
    errorHead: <FormattedMessage defaultMessage="錯誤" id="googleLoginButton.error.title" />,
    errorMessage: (
      <FormattedMessage
        defaultMessage="未能成功驗證你的 Google 賬戶，請重新再試。"
        id="googleLoginButton.error.message"
      />
    ),
  },
  label: <FormattedMessage defaultMessage="使用 GOOGLE 登入" id="googleLoginButton.buttonText" />,
  logo: <GoogleSVGIcon height={20} width={20} />,
  button: {variant: 'outlined'},
})

export const FBLoginButton = makeButton({
  name: 'facebook',
  trackedAs: 'Facebook',
  login: facebookOAuthLogin,
  identityOf: ({accessToken, userId = ''}) => ({token: accessToken, userId}),
  permissions: ['public_profile', 'email'],
  pressEvent: 'APP-Login-FB-Click',
  confirmEvent: 'APP-Login-FB-Confirm',
  failure: {
    errorHead: <FormattedMessage defaultMessage="登入發生錯誤" id="common.facebook.login.loginFailHeader" />,
    errorMessage: <FormattedMessage defaultMessage="Facebook登入錯誤" id="common.facebook.login.error" />,
  },
  label: <FormattedMessage defaultMessage="使用 Facebook 繼續" id="common.facebook.login.loginLabel" />,
  logo: <FacebookSVGIcon color={white} height={20} subColor={facebook} width={20} />,
  button: filled(facebook),
})

export const LineLoginButton = makeButton({
  name: 'line',
  trackedAs: 'Line',
  login: lineOAuthLogin,
  identityOf: ({accessToken, userId}) => ({accessToken, userId}),
  confirmEvent: 'APP-Login-Line-ID-Confirm',
  failure: {
    errorHead: <FormattedMessage defaultMessage="錯誤" id="lineLoginButton.error.title" />,
    errorMessage: (
      <FormattedMessage defaultMessage="未能成功驗證你的 LINE 賬戶，請重新再試。" id="lineLoginButton.error.message" />
    ),
  },
  showsReason: true,
  label: <FormattedMessage defaultMessage="使用 LINE 登入" id="lineLoginButton.buttonText" />,
  logo: <LineSVGIcon color={white} height={20} subColor={line} width={20} />,
  button: filled(line),
})

const styles = StyleSheet.create({logo: {position: 'absolute', left: 16, top: 14}})
