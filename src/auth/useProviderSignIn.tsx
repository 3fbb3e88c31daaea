import {FormattedMessage} from 'react-intl'
import {APP_DISPLAY_NAME} from '@/buildSettings'
import {OwnText} from '@/Component/texts/OwnText'
import {
  BugReporter,
  triggerError,
  triggerLoading,
  triggerLoadingComplete,
  UniversalTracker,
  useAppDispatch,
} from '@/core'
import type {ShownError} from '@/core'
import {trackingPermission} from '@/platform/analytics'
import {appState} from '@/platform/app-state'
import {clock} from '@/platform/clock'
import {links} from '@/platform/links'
import {providers} from '@/platform/sign-in'
import type {ProviderAnswer, ProviderName} from '@/platform/sign-in'

type SignedIn = Extract<ProviderAnswer, {status: 'signedIn'}>

export interface Provider<Identity> {
  name: ProviderName
  trackedAs: string
  /** Signs in to the app with the provider's token. */
  login: (data: {accessToken: string}) => {type: string}
  /** Turns the provider's answer into what `onAuthenticated` receives. */
  identityOf: (answer: SignedIn) => Identity
  /** The sign-in fails unless all of them are granted. */
  permissions?: string[]
  pressEvent?: string
  confirmEvent?: string
  failure: ShownError
  /** Shows the provider's own message instead of `failure`, if there is one. */
  showsReason?: boolean
}

export interface IdentityCallbacks<Identity> {
  /** Receives the identity. Without this callback, the identity is used to sign in to the app. */
  onAuthenticated?: (identity: Identity) => void
  /** Called instead of showing the error dialog. A cancelled sign-in is no error. */
  onError?: () => void
}

/** Time between Facebook's window and our overlay or dialog, so that they don't overlap. */
const OVERLAY_MS = 800
const pause = () => new Promise<void>(resolve => clock.after(OVERLAY_MS, resolve))

/** A provider's window is opening or open. Further presses are ignored, however long it takes. */
let isWindowOpen = false

async function waitForAnswer(open: () => Promise<ProviderAnswer>): Promise<ProviderAnswer> {
  isWindowOpen = true
  // Some SDKs never answer if the pro leaves their window in an unusual way. Back in the app, the button works again.
  const release = appState.onChange(status => {
    if (status === 'active') isWindowOpen = false
  })
  try {
    return await open()
  } finally {
    release()
    isWindowOpen = false
  }
}

const scopeFailure: ShownError = {
  errorHead: '',
  errorMessage: (
    <FormattedMessage
      defaultMessage="Facebook登入錯誤。此App需要你授權我們獲取你的Facebook個人檔案及電郵地址，請重新再試。"
      id="common.facebook.login.scopeNotAuthorized"
    />
  ),
}

/** On iPhones Facebook returns no login to an app that isn't allowed to track. */
async function mayTrack() {
  const current = await trackingPermission.check()
  const permission = current === 'askable' ? await trackingPermission.request() : current
  return permission === 'granted' || permission === 'unavailable'
}

const trackingFailure: ShownError = {
  errorHead: '',
  errorMessage: (
    <OwnText
      defaultMessage="Facebook只會在你允許{appName}追蹤時提供登入資料。請前往「設定」開啟追蹤。"
      english="Facebook shares your login only while {appName} may track. Please allow it in Settings."
      id="facebookLoginButton.error.tracking"
      values={{appName: APP_DISPLAY_NAME}}
    />
  ),
  secondaryAction: {
    label: <FormattedMessage id="confirmBox.toSettingConfirmBox.setting" defaultMessage="設定" />,
    onPress: () => void links.openSettings().catch(() => undefined),
  },
}

/** Opens the provider's own sign-in window, and passes on the identity that it returns. */
export function useProviderSignIn<Identity>(provider: Provider<Identity>, callbacks: IdentityCallbacks<Identity>) {
  const dispatch = useAppDispatch()
  const {name, permissions, failure, showsReason} = provider
  const isFacebook = name === 'facebook'

  const openWindow = async (): Promise<ProviderAnswer> => {
    if (!isFacebook) return providers.signIn(name)
    if (!(await mayTrack())) {
      dispatch(triggerError(trackingFailure))
      // Counts as cancelled, so that no second error follows.
      return {status: 'cancelled'}
    }
    dispatch(triggerLoading())
    await pause()
    const answer = await providers.signIn(name, permissions)
    dispatch(triggerLoadingComplete())
    return answer
  }
  const fail = async (error: ShownError) => {
    if (isFacebook) await pause()
    if (callbacks.onError) callbacks.onError()
    else dispatch(triggerError(error))
  }

  return async () => {
    if (isWindowOpen) return
    if (provider.pressEvent) UniversalTracker.logEvent('Login', provider.pressEvent)
    UniversalTracker.mpEventTrack('Form Step Viewed', {
      form_type: 'Login Methods',
      business_model: 'Generic',
      login_method: provider.trackedAs,
    })
    const answer = await waitForAnswer(openWindow)
    if (answer.status === 'cancelled') return
    if (answer.status === 'failed') {
      if (isFacebook) BugReporter.logError(new Error(answer.message))
      await fail(showsReason && answer.message ? {errorHead: '', errorMessage: answer.message} : failure)
      return
    }
    if (provider.confirmEvent) UniversalTracker.logEvent('Login', provider.confirmEvent)
    if (permissions?.some(needed => !answer.permissions?.includes(needed))) await fail(scopeFailure)
    else if (callbacks.onAuthenticated) callbacks.onAuthenticated(provider.identityOf(answer))
    else dispatch(provider.login({accessToken: answer.accessToken}))
  }
}
