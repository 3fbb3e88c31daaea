import {act, fireEvent, screen} from '@testing-library/react-native'
import type {ReactElement} from 'react'
import {draw} from '@/Component/testing'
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
  const {actions} = draw(<LoginButton />)
  fireEvent.press(screen.getByRole('button'))
  await act(() => jest.advanceTimersByTimeAsync(2000))
  return actions as {type: string; data?: unknown; error?: {errorMessage: string | ReactElement<{id: string}>}}[]
}
const identity = {status: 'signedIn', accessToken: 'T', userId: 'U'} as const

test.each<[what: string, provider: keyof typeof buttons, answer: ProviderAnswer, shown: string | undefined]>([
  ['a change of mind shows nothing', 'google', {status: 'cancelled'}, undefined],
  [
    'a failure shows our words',
    'google',
    {status: 'failed', message: 'DEVELOPER_ERROR'},
    'googleLoginButton.error.message',
  ],
  ['LINE speaks for itself', 'line', {status: 'failed', message: 'LINE 暫停服務'}, 'LINE 暫停服務'],
  [
    'Facebook must tell the e-mail',
    'facebook',
    {...identity, permissions: ['public_profile']},
    'common.facebook.login.scopeNotAuthorized',
  ],
])('%s', async (_what, provider, answer, shown) => {
  const message = (await press(provider, answer)).find(({type}) => type === TRIGGER_MODAL_ERROR)?.error?.errorMessage
  expect(typeof message === 'object' ? message.props.id : message).toBe(shown)
})

test('an iPhone app that may not track says so in place of a window that gives nothing', async () => {
  fakeAnalytics.permission = 'blocked'
  fakeProviders.asked = []
  const [{error} = {}, ...others] = await press('facebook', identity)
  fakeAnalytics.permission = 'unavailable'
  expect(error).toMatchObject({errorMessage: {props: {id: 'facebookLoginButton.error.tracking'}}, wayOn: {}})
  expect(others).toEqual([])
  expect(fakeProviders.asked).toEqual([])
})

test('without a taker the identity signs its owner in', async () => {
  expect(await press('line', identity)).toEqual([{type: LINE_OAUTH_LOGIN.REQUEST, data: {accessToken: 'T'}}])
})

test('presses count once until the provider answers, or its window was left without a word', async () => {
  let answer = (_answer: ProviderAnswer) => {}
  const signIn = jest.spyOn(providers, 'signIn').mockImplementation(
    () =>
      new Promise(resolve => {
        answer = resolve
      }),
  )
  draw(<GoogleLoginButton />)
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
