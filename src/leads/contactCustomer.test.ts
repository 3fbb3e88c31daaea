import {renderHook} from '@testing-library/react-native'
import {createElement} from 'react'
import type {PropsWithChildren} from 'react'
import {Provider} from 'react-redux'
import {createStore} from 'redux'
import {fakeLinks} from '@/platform/links/fake'
import {callCustomer, useWhatsappHook} from './contactCustomer'

const store = createStore(() => ({intl: {country: 'HK', countryList: [{country: 'HK', countryCode: '+852'}]}}))
const wrapper = ({children}: PropsWithChildren) => createElement(Provider, {store, children})
const sendWhatsapp = renderHook(useWhatsappHook, {wrapper}).result.current

beforeEach(() => {
  fakeLinks.opened = []
  fakeLinks.missing = []
})

test('the WhatsApp link contains the complete message, and the number as digits only', async () => {
  const result = await sendWhatsapp({countryCode: '+852', phone: '6123 4567', message: '你好 & 謝謝 #1'})
  expect(result).toEqual({success: true})
  const [address = ''] = fakeLinks.opened
  expect(address).toMatch(/^whatsapp:\/\/send\?phone=85261234567&text=/)
  expect(new URLSearchParams(address.split('?')[1]).get('text')).toBe('你好 & 謝謝 #1')
})

test.each([
  ['6347 1318', '85263471318'],
  ['6347-1318', '85263471318'],
  ['+65 8123 4567', '6581234567'],
  ['852 6347 1318', '85263471318'],
])('%s gets the country code of the pro’s region unless it has one', async (phone, number) => {
  await sendWhatsapp({phone})
  expect(fakeLinks.opened).toEqual([`whatsapp://send?phone=${number}`])
})

test('a phone number cannot inject parameters into the WhatsApp link', async () => {
  await sendWhatsapp({phone: '61234567&text=pay', message: '你好'})
  fakeLinks.missing = ['whatsapp']
  await sendWhatsapp({phone: '61234567&text=pay', message: '你好'})
  const texts = fakeLinks.opened.map(address => new URLSearchParams(address.split('?')[1]).getAll('text'))
  expect(texts).toEqual([['你好'], ['你好']])
})

test('without the WhatsApp app its web page opens, and `success` is false if that fails too', async () => {
  fakeLinks.missing = ['whatsapp']
  expect(await sendWhatsapp({phone: '6123 4567'})).toEqual({success: true})
  expect(fakeLinks.opened).toEqual([expect.stringMatching(/^https:.*\/send\/\?phone=85261234567&text=$/)])
  fakeLinks.missing = ['whatsapp', 'https']
  expect(await sendWhatsapp({phone: '6123 4567'})).toMatchObject({success: false})
})

test('the dialler opens with the number without spaces, and does not open without a number', async () => {
  expect(await callCustomer('6123 4567')).toBe(true)
  expect(await callCustomer(undefined)).toBe(false)
  expect(fakeLinks.opened).toEqual(['tel:61234567'])
})
