import {act, fireEvent, screen} from '@testing-library/react-native'
import {renderWithProviders} from '@/Component/testing'
import {fakeLinks} from '@/platform/links/fake'
import {fakePermissions} from '@/platform/permissions/fake'
import {storage} from '@/platform/storage'
import {NotificationRequest} from './NotificationRequest'

const open = async (day: number) => {
  jest.setSystemTime(new Date(2026, 0, day, 15))
  const view = renderWithProviders(<NotificationRequest />)
  await act(() => jest.advanceTimersByTimeAsync(0))
  return view
}
const isAsking = () => screen.queryByText('想即時接收客戶的回覆？') !== null

beforeEach(() => void jest.useFakeTimers())
afterEach(() => void jest.useRealTimers())

test('"later" hides the reminder for three days, opening the settings does not', async () => {
  fakePermissions.answers = {notifications: 'blocked'}
  const first = await open(16)
  fireEvent.press(screen.getByText('前往設定'))
  expect([isAsking(), fakeLinks.settingsOpened]).toEqual([false, 1])
  first.unmount()
  const second = await open(17)
  fireEvent.press(screen.getByText('稍後再提醒'))
  second.unmount()
  const asked: number[] = []
  for (const day of [17, 18, 19, 20]) {
    const {unmount} = await open(day)
    if (isAsking()) asked.push(day)
    unmount()
  }
  expect(asked).toEqual([20])
  await storage.remove('lastNotificationRequestDate')
})

test.each(['granted', 'denied'] as const)(
  'no reminder shows while the permission for notifications is "%s"',
  async answer => {
    fakePermissions.answers = {notifications: answer}
    await open(20)
    expect(isAsking()).toBe(false)
  },
)
