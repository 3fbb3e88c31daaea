import {act, fireEvent, screen} from '@testing-library/react-native'
import type {ReactElement} from 'react'
import {renderWithProviders} from '@/Component/testing'
import {LINE_OAUTH_LOGIN, TRIGGER_MODAL_ERROR} from '@/core'
import {fakeAnalytics} from '@/platform/analytics/fake'
import {fakeAppState} from '@/platform/app-state/fake'
import {providers} from '@/platform/sign-in'
import {fakeProviders} from '@/platform/sign-in/fake'
import type {ProviderAnswer} from '@/platform/sign-in'
import {FBLoginButton, GoogleLoginButton, LineLoginButton} from './ProviderButtons'

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

const buttons = {google: GoogleLoginButton, facebook: FBLoginButton, line: LineLoginButton}

async function press(name: keyof typeof buttons, answer: ProviderAnswer) {
  fakeProviders.answer = answer
  const LoginButton = buttons[name]
  const {actions} = renderWithProviders(<LoginButton />)
  fireEvent.press(screen.getByRole('button'))
  await act(() => jest.advanceTimersByTimeAsync(2000))
  return actions as {type: string; data?: unknown; error?: {errorMessage: string | ReactElement<{id: string}>}}[]
}
const identity = {status: 'signedIn', accessToken: 'T', userId: 'U'} as const

test.each<[what: string, provider: keyof typeof buttons, answer: ProviderAnswer, shown: string | undefined]>([
  ['a cancelled sign-in shows no error', 'google', {status: 'cancelled'}, undefined],
  [
    'a failed sign-in shows our own error message',
    'google',
    {status: 'failed', message: 'DEVELOPER_ERROR'},
    'googleLoginButton.error.message',
  ],
  [
    'a failed sign-in with LINE shows the message from LINE',
    'line',
    {status: 'failed', message: 'LINE 暫停服務'},
    'LINE 暫停服務',
  ],
  [
    'a sign-in with Facebook fails without access to the e-mail address',
    'facebook',
    {...identity, permissions: ['public_profile']},
    'common.facebook.login.scopeNotAuthorized',
  ],
])('%s', async (_what, provider, answer, shown) => {
  const message = (await press(provider, answer)).find(({type}) => type === TRIGGER_MODAL_ERROR)?.error?.errorMessage
  expect(typeof message === 'object' ? message.props.id : message).toBe(shown)
})

test('the Facebook window does not open while tracking is blocked: an error leads to the settings', async () => {
  fakeAnalytics.permission = 'blocked'
  fakeProviders.requested = []
  const [{error} = {}, ...others] = await press('facebook', identity)
  fakeAnalytics.permission = 'unavailable'
  expect(error).toMatchObject({errorMessage: {props: {id: 'facebookLoginButton.error.tracking'}}, secondaryAction: {}})
  expect(others).toEqual([])
  expect(fakeProviders.requested).toEqual([])
})

test('without `onAuthenticated`, the identity is used to sign in to the app', async () => {
  expect(await press('line', identity)).toEqual([{type: LINE_OAUTH_LOGIN.REQUEST, data: {accessToken: 'T'}}])
})

test('further presses are ignored until the provider answers or the app comes back to the foreground', async () => {
  let answer = (_answer: ProviderAnswer) => {}
  const signIn = jest.spyOn(providers, 'signIn').mockImplementation(
    () =>
      new Promise(resolve => {
        answer = resolve
      }),
  )
  renderWithProviders(<GoogleLoginButton />)
  const pressLater = async () => {
    await act(() => jest.advanceTimersByTimeAsync(1000))
    fireEvent.press(screen.getByRole('button'))
  }
  await pressLater()
  await pressLater()
  expect(signIn).toHaveBeenCalledTimes(1)
  answer({status: 'cancelled'})
  await pressLater()
  expect(signIn).toHaveBeenCalledTimes(2)
  fakeAppState.become('background')
  fakeAppState.become('active')
  await pressLater()
  expect(signIn).toHaveBeenCalledTimes(3)
  answer({status: 'cancelled'})
  signIn.mockRestore()
})
