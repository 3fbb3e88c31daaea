import {QueryClientProvider} from '@tanstack/react-query'
import {act, fireEvent, screen} from '@testing-library/react-native'
import {renderWithProviders} from '@/Component/testing'
import {queryClient} from '@/core'
import {fakeHttp} from '@/platform/http/fake'
import {fakeLinks} from '@/platform/links/fake'
import type {ProjectDetail} from '../../requests'
import {QuoteViewContactRow} from './QuoteViewContactRow'
import type {ContactProps} from './QuoteViewContactRow'

const request: ProjectDetail = {id: 'R1', quoteId: 'Q1', phone: '6123 4567', phoneTip: '客戶同意後才會顯示。'}
const wait = () => act(() => jest.advanceTimersByTimeAsync(700))
const press = async (name: string) => {
  fireEvent.press(screen.getByText(name))
  await wait()
}

function openRow(info: ProjectDetail, contact: Partial<ContactProps> = {}) {
  const requestRefresh = jest.fn()
  const {actions} = renderWithProviders(
    <QueryClientProvider client={queryClient}>
      <QuoteViewContactRow info={info} requestRefresh={requestRefresh} {...contact} />
    </QueryClientProvider>,
  )
  return {actions, requestRefresh}
}

beforeEach(() => {
  jest.useFakeTimers()
  fakeHttp.requests = []
  fakeHttp.reply = () => ({json: {success: true}})
})
afterEach(() => jest.useRealTimers())

test('the first request for the phone number is sent only after an explanation, and only once', async () => {
  const {requestRefresh} = openRow(request)
  await press('索取客戶電話號碼')
  expect(fakeHttp.requests).toEqual([])
  await press('顯示')
  expect(screen.queryByText('客戶同意後才會顯示。')).toBeNull()
  expect(fakeHttp.requests.map(({body}) => body)).toEqual(['{"quoteId":"Q1","reqId":"R1"}'])
  expect(requestRefresh).toHaveBeenCalledTimes(1)
})

test('a request for the phone number that arrived is not sent again if its reply was lost', async () => {
  const {requestRefresh} = openRow(request, {consumerPhoneShared: false})
  fakeHttp.reply = () => null
  await press('索取客戶電話號碼')
  expect(requestRefresh).not.toHaveBeenCalled()
  // A press right after another one is ignored.
  await wait()
  fakeHttp.reply = () => ({json: {success: true, data: {viewPhone: true}}})
  await press('索取客戶電話號碼')
  expect(fakeHttp.requests.filter(({method}) => method === 'POST')).toHaveLength(1)
  expect(requestRefresh).toHaveBeenCalledTimes(1)
})

test('a notice from the back end is shown without a title, and does not repeat the request', async () => {
  fakeHttp.reply = () => ({json: {success: false, errorCode: '00159', errorMessage: '請稍候'}})
  const {actions, requestRefresh} = openRow(request, {consumerPhoneShared: false})
  await press('索取客戶電話號碼')
  expect(actions.at(-1)).toMatchObject({
    error: {errorHead: '', errorMessage: '請稍候', errorButton: '確認'},
    callback: undefined,
  })
  expect(requestRefresh).not.toHaveBeenCalled()
})

test('only the contact method that the customer prefers is offered', async () => {
  openRow({...request, preferContactMethod: 'PHONE'}, {viewPhone: true})
  await press('聯絡客戶')
  expect(screen.queryByText('Whatsapp')).toBeNull()
  await press('撥號至聯絡電話')
  expect(fakeLinks.opened).toEqual(['tel:61234567'])
})
