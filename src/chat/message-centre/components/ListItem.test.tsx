import {fireEvent, screen} from '@testing-library/react-native'
import {renderWithProviders} from '@/Component/testing'
import type {Conversation} from '../requests'
import {ListItem} from './ListItem'

const MEMBER = '2024050101'
const GUEST = '2024050199'

beforeEach(() => jest.useFakeTimers({now: new Date('2026-03-02T09:00:00+08:00')}))
afterEach(() => jest.useRealTimers())

const open = (fields: Partial<Conversation>, locale?: string) => {
  const onPress = jest.fn()
  const conversation = {conversationId: 'C1', partnerId: MEMBER, partnerName: '趙太', ...fields}
  renderWithProviders(<ListItem conversation={conversation} locale={locale ?? 'zh-hk'} onPress={onPress} />, locale)
  return onPress
}

test.each([
  ['2026-03-02 00:30:00', 'zh-hk', '24:30'],
  ['2026-03-01T23:59:00', 'zh-hk', '03月01日'],
  ['2026-03-01 23:59:00', 'en', '01 Mar'],
  ['2025-12-31 10:00:00', 'zh-hk', '2025年12月31日'],
  ['2025-12-31 10:00:00', 'en', 'Dec 31 2025'],
])('the time %s is shown in %s as "%s"', (lastMessageSendDate, locale, label) => {
  open({lastMessageSendDate}, locale)
  expect(screen.getByText(label)).toBeOnTheScreen()
})

test.each([
  [{lastMessage: '{"priceType":"FIXED"}', unreadCount: 100}, ['報價已更新', '99+']],
  [{lastMessage: 'price', unreadCount: 99, partnerId: GUEST}, ['price', '99', '訪客']],
  [{lastMessage: '', unreadCount: 3}, []],
])('a conversation with %j shows %j', (fields, texts) => {
  const onPress = open(fields)
  for (const text of ['報價已更新', 'price', '99+', '99', '3', '訪客']) {
    expect(Boolean(screen.queryByText(text))).toBe(texts.includes(text))
  }
  fireEvent.press(screen.getByRole('button'))
  expect(onPress).toHaveBeenCalledTimes(1)
})
