import {act, fireEvent, render, screen} from '@testing-library/react-native'
import type {ComponentType} from 'react'

// Native modules, as they behave in a build without any service's key.
const mockApp: {window?: ComponentType} = {}
jest.mock('expo', () => ({
  ...jest.requireActual<object>('expo'),
  registerRootComponent: (window: ComponentType) => void (mockApp.window = window),
}))
jest.mock(
  'react-native-safe-area-context',
  () => jest.requireActual<{default: object}>('react-native-safe-area-context/jest/mock').default,
)
jest.mock('@react-native-async-storage/async-storage', () => ({
  getItem: async () => null,
  setItem: async () => {},
  removeItem: async () => {},
}))
jest.mock('@react-native-community/netinfo', () => ({
  configure: () => {},
  addEventListener: () => () => {},
}))
jest.mock('@react-native-firebase/app', () => ({getApps: () => []}))
jest.mock('@react-native-firebase/analytics', () => ({}))
jest.mock('@react-native-firebase/crashlytics', () => ({}))
jest.mock('@preeternal/react-native-cookie-manager', () => ({}))
jest.mock('@sentry/react-native', () => ({}))
jest.mock('expo-audio', () => ({}))
jest.mock('expo-file-system', () => ({}))
jest.mock('expo-localization', () => ({getLocales: () => [{languageTag: 'zh-Hant-HK'}]}))
jest.mock('expo-screen-orientation', () => ({lockAsync: async () => {}, OrientationLock: {}}))
jest.mock('expo-secure-store', () => ({getItemAsync: async () => null, deleteItemAsync: async () => {}}))
jest.mock('expo-updates', () => ({isEnabled: false}))
jest.mock('mixpanel-react-native', () => ({}))
jest.mock('react-native-onesignal', () => ({}))

class BackEnd {
  upload = {}
  status = 200
  responseText = '{"success":true,"data":[]}'
  onload?: () => void
  onloadend?: () => void
  open() {}
  setRequestHeader() {}
  getAllResponseHeaders = () => null
  send() {
    setTimeout(() => {
      this.onload?.()
      this.onloadend?.()
    })
  }
}

const pause = () => act(() => new Promise<void>(resolve => setTimeout(resolve, 100)))
const see = async (text: string) => {
  while (!screen.queryByText(text)) await pause()
  return screen.getByText(text)
}
const press = async (text: string) => {
  fireEvent.press(await see(text))
  await pause()
}

test('the app starts on a phone and leads a new pro to the sign-in', async () => {
  globalThis.XMLHttpRequest = BackEnd as unknown as typeof XMLHttpRequest
  await import('../../../index')
  const Window = mockApp.window
  if (!Window) throw new Error('Nothing was drawn')
  render(<Window />)
  await press('繼續 Continue')
  await see('歡迎使用Vako專家版')
  // After each press the button ignores further ones for a moment.
  while (!screen.queryByText('登入或開設帳戶')) await press('繼續')
  // Long enough to compile the whole app.
}, 180_000)
