import {AppleAuthenticationScope, signInAsync} from 'expo-apple-authentication'
import {FACEBOOK_APP_ID, GOOGLE_IOS_CLIENT_ID, GOOGLE_WEB_CLIENT_ID, LINE_CHANNEL_ID} from '@/buildSettings'
import {device} from '../device'
import type {ProviderAnswer, ProviderName, ProviderSignIn} from './types'

/** A provider's SDK. All but Apple's are loaded only when used: some crash an app that loads them without an id. */
interface ProviderSdk {
  isAvailable: boolean
  signIn(scopes?: string[]): Promise<ProviderAnswer>
  signOut(): Promise<void>
  /** Error codes that mean the pro has cancelled. */
  cancelCodes: readonly string[]
}

const cancelled: ProviderAnswer = {status: 'cancelled'}
const signedIn = (
  accessToken: string | null | undefined,
  more?: {userId?: string; permissions?: string[]},
): ProviderAnswer => (accessToken ? {status: 'signedIn', accessToken, ...more} : {status: 'failed'})

const apple: ProviderSdk = {
  isAvailable: device.os === 'ios',
  signIn: async () => {
    const {identityToken, user} = await signInAsync({
      requestedScopes: [AppleAuthenticationScope.EMAIL, AppleAuthenticationScope.FULL_NAME],
    })
    return signedIn(identityToken, {userId: user})
  },
  signOut: async () => {},
  cancelCodes: ['ERR_REQUEST_CANCELED'],
}

const loadGoogleSdk = async () => {
  const {GoogleSignin} = await import('@react-native-google-signin/google-signin')
  GoogleSignin.configure({
    webClientId: GOOGLE_WEB_CLIENT_ID || undefined,
    iosClientId: GOOGLE_IOS_CLIENT_ID || undefined,
  })
  return GoogleSignin
}

const google: ProviderSdk = {
  isAvailable: (device.os === 'ios' ? GOOGLE_IOS_CLIENT_ID : GOOGLE_WEB_CLIENT_ID) !== '',
  signIn: async () => {
    const sdk = await loadGoogleSdk()
    await sdk.hasPlayServices()
    const answer = await sdk.signIn()
    if (answer.type === 'cancelled') return cancelled
    return signedIn((await sdk.getTokens()).accessToken, {userId: answer.data.user.id})
  },
  signOut: async () => void (await (await loadGoogleSdk()).signOut()),
  // '12501' comes from Android, '-5' from iOS. The last one ends an open attempt when a newer one begins.
  cancelCodes: ['12501', '-5', 'SIGN_IN_CANCELLED', 'ASYNC_OP_IN_PROGRESS'],
}

const facebook: ProviderSdk = {
  isAvailable: FACEBOOK_APP_ID !== '',
  signIn: async (scopes = ['public_profile', 'email']) => {
    const {AccessToken, LoginManager} = await import('react-native-fbsdk-next')
    const answer = await LoginManager.logInWithPermissions(scopes)
    if (answer.isCancelled) return cancelled
    const token = await AccessToken.getCurrentAccessToken()
    return signedIn(token?.accessToken, {userId: token?.userID, permissions: token?.permissions})
  },
  signOut: async () => (await import('react-native-fbsdk-next')).LoginManager.logOut(),
  cancelCodes: [],
}

let lineIsReady = false

const line: ProviderSdk = {
  isAvailable: LINE_CHANNEL_ID !== '',
  signIn: async () => {
    const {default: LineLogin, BotPrompt, Scope} = await import('@xmartlabs/react-native-line')
    if (!lineIsReady) await LineLogin.setup({channelId: LINE_CHANNEL_ID})
    lineIsReady = true
    const answer = await LineLogin.login({scopes: [Scope.Profile], botPrompt: BotPrompt.Normal})
    return signedIn(answer.accessToken.accessToken, {userId: answer.userProfile?.userId})
  },
  signOut: async () => {
    if (lineIsReady) await (await import('@xmartlabs/react-native-line')).default.logout()
  },
  // '3003' comes from iOS, the others from Android: cancelled in the LINE app, or before it opened.
  cancelCodes: ['3003', 'CANCEL', 'LOGIN_CANCELLED'],
}

const sdks: Record<ProviderName, ProviderSdk> = {apple, google, facebook, line}

export const providers: ProviderSignIn = {
  isAvailable: provider => sdks[provider].isAvailable,
  signIn: async (provider, scopes) => {
    const sdk = sdks[provider]
    if (!sdk.isAvailable) return {status: 'failed', message: 'This build does not know the service'}
    try {
      return await sdk.signIn(scopes)
    } catch (error) {
      if (error instanceof Error && 'code' in error && sdk.cancelCodes.includes(String(error.code))) return cancelled
      return {status: 'failed', message: error instanceof Error ? error.message : undefined}
    }
  },
  signOut: async provider => {
    if (sdks[provider].isAvailable) await sdks[provider].signOut()
  },
}

export type * from './types'
