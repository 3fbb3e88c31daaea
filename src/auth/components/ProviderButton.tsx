import {cloneElement} from 'react'
import type {ReactElement, ReactNode} from 'react'
import {FormattedMessage} from 'react-intl'
import {StyleSheet, View} from 'react-native'
import {Button} from '@/Component/Button'
import type {ButtonProps} from '@/Component/Button'
import {AppleSVGIcon, FacebookSVGIcon, GoogleSVGIcon, LineSVGIcon} from '@/Component/icons'
import {colorTokens} from '@/Component/tokens'
import {
  appleLogin,
  BugReporter,
  facebookOAuthLogin,
  googleLogin,
  lineOAuthLogin,
  triggerError,
  triggerLoading,
  triggerLoadingComplete,
  UniversalTracker,
  useAppDispatch,
} from '@/core'
import type {ShownError} from '@/core'
import {clock} from '@/platform/clock'
import {providers} from '@/platform/sign-in'
import type {ProviderAnswer, ProviderName} from '@/platform/sign-in'

export type Identity = Pick<Extract<ProviderAnswer, {status: 'signedIn'}>, 'accessToken' | 'userId'>

interface ProviderButtonProps {
  /** Takes the identity over; without it the button signs its owner in. */
  onAuthenticated?: (identity: Identity) => void
  /** In place of the button's own dialog. A person who changes his mind is no error. */
  onError?: () => void
  /** A control that starts the sign-in in the button's place. */
  children?: ReactElement<{onPress?: () => void}>
}

interface Provider {
  trackedAs: string
  login: typeof appleLogin | typeof googleLogin | typeof facebookOAuthLogin | typeof lineOAuthLogin
  pressEvent?: string
  confirmEvent?: string
  failure: ShownError
  /** Shows the provider's own words for a failure. */
  showsReason?: boolean
  label: ReactElement
  look: Pick<ButtonProps, 'color' | 'variant' | 'customButtonContainerStyle'>
  logo: ReactNode
}

const {white, apple, facebook, line} = colorTokens
const filled = (backgroundColor: string): Provider['look'] =>
  ({color: 'appColor', customButtonContainerStyle: {backgroundColor}})

const PROVIDERS: Record<ProviderName, Provider> = {
  apple: {
    trackedAs: 'Apple',
    login: appleLogin,
    pressEvent: 'APP-Login-Apple-Click',
    confirmEvent: 'APP-Login-Apple-Confirm',
    failure: {
      errorHead: <FormattedMessage defaultMessage="錯誤" id="appleLoginButton.error.title" />,
      errorMessage: (
        <FormattedMessage
          defaultMessage="未能成功驗證你的Apple 賬戶，請重新再試。"
          id="appleLoginButton.error.message"
        />
      ),
    },
    label: <FormattedMessage defaultMessage="使用 APPLE 登入" id="appleLoginButton.buttonText" />,
    look: filled(apple),
    logo: <AppleSVGIcon color={white} height={20} width={20} />,
  },
  google: {
    trackedAs: 'Google',
    login: googleLogin,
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
    look: {variant: 'outlined'},
    logo: <GoogleSVGIcon height={20} width={20} />,
  },
  facebook: {
    trackedAs: 'Facebook',
    login: facebookOAuthLogin,
    pressEvent: 'APP-Login-FB-Click',
    confirmEvent: 'APP-Login-FB-Confirm',
    failure: {
      errorHead: <FormattedMessage defaultMessage="登入發生錯誤" id="common.facebook.login.loginFailHeader" />,
      errorMessage: <FormattedMessage defaultMessage="Facebook登入錯誤" id="common.facebook.login.error" />,
    },
    label: <FormattedMessage defaultMessage="使用 Facebook 繼續" id="common.facebook.login.loginLabel" />,
    look: filled(facebook),
    logo: <FacebookSVGIcon color={white} height={20} subColor={facebook} width={20} />,
  },
  line: {
    trackedAs: 'Line',
    login: lineOAuthLogin,
    confirmEvent: 'APP-Login-Line-ID-Confirm',
    failure: {
      errorHead: <FormattedMessage defaultMessage="錯誤" id="lineLoginButton.error.title" />,
      errorMessage: (
        <FormattedMessage defaultMessage="未能成功驗證你的 LINE 賬戶，請重新再試。" id="lineLoginButton.error.message" />
      ),
    },
    showsReason: true,
    label: <FormattedMessage defaultMessage="使用 LINE 登入" id="lineLoginButton.buttonText" />,
    look: filled(line),
    logo: <LineSVGIcon color={white} height={20} subColor={line} width={20} />,
  },
}

const FACEBOOK_PERMISSIONS = ['public_profile', 'email']
/** Facebook's window and our overlay must not cross each other. */
const OVERLAY_MS = 800
const pause = () => new Promise<void>(resolve => clock.after(OVERLAY_MS, resolve))

const scopeFailure: ShownError = {
  errorHead: '',
  errorMessage: (
    <FormattedMessage
      defaultMessage="Facebook登入錯誤。此App需要你授權我們獲取你的Facebook個人檔案及電郵地址，請重新再試。"
      id="common.facebook.login.scopeNotAuthorized"
    />
  ),
}

/** Opens the provider's own window and hands on who its owner is there. */
function useProvider(name: ProviderName, {onAuthenticated, onError}: ProviderButtonProps) {
  const dispatch = useAppDispatch()
  const provider = PROVIDERS[name]

  const fail = (error: ShownError) => onError ? onError() : dispatch(triggerError(error))
  const signIn = async (): Promise<ProviderAnswer> => {
    if (name !== 'facebook') return providers.signIn(name)
    dispatch(triggerLoading())
    await pause()
    const answer = await providers.signIn(name, FACEBOOK_PERMISSIONS)
    dispatch(triggerLoadingComplete())
    if (answer.status === 'failed') BugReporter.logError(new Error(answer.message))
    return answer
  }

  return async () => {
    if (provider.pressEvent) UniversalTracker.logEvent('Login', provider.pressEvent)
    UniversalTracker.mpEventTrack('Form Step Viewed', {
      form_type: 'Login Methods',
      business_model: 'Generic',
      login_method: provider.trackedAs,
    })
    const answer = await signIn()
    if (answer.status === 'cancelled') return
    if (answer.status === 'failed') {
      if (name === 'facebook') await pause()
      fail(provider.showsReason && answer.message ? {errorHead: '', errorMessage: answer.message} : provider.failure)
      return
    }
    if (provider.confirmEvent) UniversalTracker.logEvent('Login', provider.confirmEvent)
    const {accessToken, userId, permissions = []} = answer
    if (name === 'facebook' && !FACEBOOK_PERMISSIONS.every(needed => permissions.includes(needed))) {
      await pause()
      fail(scopeFailure)
    } else if (onAuthenticated) {
      onAuthenticated({accessToken, userId})
    } else {
      dispatch(provider.login({accessToken}))
    }
  }
}

export function ProviderButton({name, ...props}: ProviderButtonProps & {name: ProviderName}) {
  const start = useProvider(name, props)
  const onPress = () => void start()
  const {label, look, logo} = PROVIDERS[name]
  if (props.children) return cloneElement(props.children, {onPress})
  return (
    <View>
      <Button {...look} label={label} onPress={onPress} />
      <View pointerEvents="none" style={styles.logo}>{logo}</View>
    </View>
  )
}

const styles = StyleSheet.create({logo: {position: 'absolute', left: 16, top: 14}})
