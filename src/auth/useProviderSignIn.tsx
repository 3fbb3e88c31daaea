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
  /** Signs the identity's owner in to the app. */
  login: (data: {accessToken: string}) => {type: string}
  /** What the provider's window tells, under the names that takers know. */
  identityOf: (answer: SignedIn) => Identity
  /** Without all of them the identity is of no use. */
  permissions?: string[]
  pressEvent?: string
  confirmEvent?: string
  failure: ShownError
  /** Shows the provider's own words for a failure. */
  showsReason?: boolean
}

export interface IdentityTaker<Identity> {
  /** Takes the identity over; without it the identity signs its owner in. */
  onAuthenticated?: (identity: Identity) => void
  /** In place of the error dialog. A person who changes his mind is no error. */
  onError?: () => void
}

/** Facebook's window and our overlay must not cross each other. */
const OVERLAY_MS = 800
const pause = () => new Promise<void>(resolve => clock.after(OVERLAY_MS, resolve))

/** A press counts once, however long a provider's window takes to open. */
let isOpening = false

async function untilAnswered(open: () => Promise<ProviderAnswer>): Promise<ProviderAnswer> {
  isOpening = true
  // Some kits never answer when their window is left by another way than its own: who is back may press again.
  const release = appState.onChange(status => {
    if (status === 'active') isOpening = false
  })
  try {
    return await open()
  } finally {
    release()
    isOpening = false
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

/** Facebook hands nothing to an iPhone app that may not follow the person. */
async function mayTrack() {
  const known = await trackingPermission.check()
  const answer = known === 'askable' ? await trackingPermission.ask() : known
  return answer === 'granted' || answer === 'unavailable'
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
  wayOn: {
    label: <FormattedMessage id="confirmBox.toSettingConfirmBox.setting" defaultMessage="設定" />,
    onPress: () => void links.openSettings().catch(() => undefined),
  },
}

/** Opens the provider's own window and hands on who its owner is there. */
export function useProviderSignIn<Identity>(provider: Provider<Identity>, taker: IdentityTaker<Identity>) {
  const dispatch = useAppDispatch()
  const {name, permissions, failure, showsReason} = provider
  const isFacebook = name === 'facebook'

  const openWindow = async (): Promise<ProviderAnswer> => {
    if (!isFacebook) return providers.signIn(name)
    if (!(await mayTrack())) {
      dispatch(triggerError(trackingFailure))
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
    if (taker.onError) taker.onError()
    else dispatch(triggerError(error))
  }

  return async () => {
    if (isOpening) return
    if (provider.pressEvent) UniversalTracker.logEvent('Login', provider.pressEvent)
    UniversalTracker.mpEventTrack('Form Step Viewed', {
      form_type: 'Login Methods',
      business_model: 'Generic',
      login_method: provider.trackedAs,
    })
    const answer = await untilAnswered(openWindow)
    if (answer.status === 'cancelled') return
    if (answer.status === 'failed') {
      if (isFacebook) BugReporter.logError(new Error(answer.message))
      await fail(showsReason && answer.message ? {errorHead: '', errorMessage: answer.message} : failure)
      return
    }
    if (provider.confirmEvent) UniversalTracker.logEvent('Login', provider.confirmEvent)
    if (permissions?.some(needed => !answer.permissions?.includes(needed))) await fail(scopeFailure)
    else if (taker.onAuthenticated) taker.onAuthenticated(provider.identityOf(answer))
    else dispatch(provider.login({accessToken: answer.accessToken}))
  }
}
