import {act, fireEvent, screen} from '@testing-library/react-native'
import {renderWithProviders} from '@/Component/testing'
import {formatDate} from '@/Component/texts/format'
import {fakeClipboard} from '@/platform/clipboard/fake'
import {fakeLinks} from '@/platform/links/fake'
import {createRowMaker} from '../conversation/rows'
import type {ViewPhoneStatus} from '../requests'
import {maskedPhone, PhoneRequestBubble} from './PhoneRequestBubble'

const minutesAgo = (minutes: number) => formatDate(new Date(Date.now() - minutes * 60_000), 'yyyy-MM-dd HH:mm:ss')

function open(status: Partial<ViewPhoneStatus>, phone = '9123 4567') {
  const [row] = createRowMaker()([
    {
      _id: 'm1',
      sent: true,
      received: false,
      isOwner: true,
      system: false,
      user: {_id: 'P1'},
      viewPhoneStatus: {status: 'wait', systemMessageType: 'viewPhoneStatus', txId: 1, ...status},
    },
  ])
  const [onCallPress, onPhoneCopied] = [jest.fn(), jest.fn()]
  const consumerInfo = {consumerId: 'C1', countryCode: phone && '+852', phone}
  const rendered = renderWithProviders(
    <PhoneRequestBubble
      row={row!}
      consumerInfo={consumerInfo}
      onCallPress={onCallPress}
      onPhoneCopied={onPhoneCopied}
    />,
  )
  return {...rendered, onCallPress, onPhoneCopied}
}
const press = (name: string) => act(async () => void fireEvent.press(screen.getByRole('button', {name})))

test.each<[string, Partial<ViewPhoneStatus>, string]>([
  ['shows as waiting for one hour', {txCreatedTime: minutesAgo(58)}, '等待客戶回覆'],
  ['shows as expired after one hour', {txCreatedTime: minutesAgo(61)}, '客戶沒有回覆'],
  ['shows as expired if it has no time', {}, '客戶沒有回覆'],
  ['shows as refused', {status: 'no'}, '拒絕展示'],
])('a phone request %s', (_case, status, text) => {
  open(status)
  screen.getByText(text)
  expect(screen.queryByRole('button', {name: '撥打'})).toBeNull()
})

test('a shared phone number can be called, and copied in full', async () => {
  const {onCallPress, onPhoneCopied} = open({status: 'yes'})
  await press('撥打')
  expect(fakeLinks.opened).toEqual(['tel:+85291234567'])
  await press('複製')
  expect(fakeClipboard.text).toBe('+8529123 4567')
  expect([onCallPress, onPhoneCopied].map(callback => callback.mock.calls.length)).toEqual([1, 1])
})

test('an error shows if the device cannot make calls', async () => {
  fakeLinks.missing = ['tel']
  const {actions, onCallPress} = open({status: 'yes'})
  await press('撥打')
  expect(actions).toEqual([expect.objectContaining({error: {errorMessage: '無法撥打電話 (Unable to make calls)'}})])
  expect(onCallPress).not.toHaveBeenCalled()
  fakeLinks.missing = []
})

test('the call and copy buttons do nothing until the shared number has arrived', async () => {
  const {onCallPress, onPhoneCopied} = open({status: 'yes'}, '')
  await press('撥打')
  await press('複製')
  expect(onCallPress).not.toHaveBeenCalled()
  expect(onPhoneCopied).not.toHaveBeenCalled()
})

test.each([
  ['+852', '91234567', '+852 9123****'],
  ['', '123', ' ***'],
  ['', '', ' '],
])('the number %s %s is shown as "%s"', (countryCode, phone, shown) =>
  expect(maskedPhone(countryCode, phone)).toBe(shown),
)
