import {render} from '@testing-library/react-native'
import type * as settings from '@/buildSettings'
import type * as platform from './index'

const mockStripe = {
  CardField: jest.fn(() => null),
  createToken: jest.fn(),
  handleNextAction: jest.fn(),
  initStripe: jest.fn(),
  isPlatformPaySupported: jest.fn(async () => true),
}
jest.mock('@stripe/stripe-react-native', () => mockStripe)
const mockDevice = {os: 'ios'}
jest.mock('../device', () => ({device: mockDevice}))

/** Loads the module as a build with these settings would. */
function build(chosen: Partial<typeof settings>, os = 'ios'): typeof platform {
  mockDevice.os = os
  let built!: typeof platform
  jest.isolateModules(() => {
    jest.doMock('@/buildSettings', () => ({STRIPE_KEY: '', APPLE_PAY_MERCHANT_ID: '', ...chosen}))
    built = jest.requireActual<typeof platform>('./index')
  })
  return built
}

beforeEach(() => jest.clearAllMocks())

test.each([
  ['returns nothing if it was passed', {paymentIntent: {id: 'pi_1'}}, undefined],
  ['returns the reason if it was refused', {error: {code: 'Failed', message: 'Wrong code'}}, 'Wrong code'],
  ['returns an empty text if it was cancelled on Android', {error: {code: 'Canceled', message: null}}, ''],
])("the bank's check of a payment %s", async (_end, answer, refusal) => {
  mockStripe.handleNextAction.mockResolvedValue(answer)
  expect(await build({STRIPE_KEY: 'pk'}).cards.confirm('secret')).toBe(refusal)
})

test('a build without a key never calls the card library', async () => {
  const {cards, CardField} = build({}, 'android')
  await cards.init()
  expect(await cards.hasWallet()).toBe(false)
  expect(await cards.createToken()).toBeUndefined()
  expect(await cards.confirm('secret')).toBe('')
  const nothing = () => undefined
  render(
    <CardField
      placeholder="4242"
      onChange={nothing}
      onBlur={nothing}
      style={null}
      textStyle={{color: 'black'}}
      placeholderColor="grey"
      errorColor="red"
    />,
  )
  for (const call of Object.values(mockStripe)) expect(call).not.toHaveBeenCalled()
})

test.each([
  ['ios', '', false],
  ['ios', 'merchant.test', true],
  ['android', '', true],
])('on %s with the merchant id "%s", the phone\'s wallet is available: %p', async (os, merchant, mayPay) => {
  expect(await build({STRIPE_KEY: 'pk', APPLE_PAY_MERCHANT_ID: merchant}, os).cards.hasWallet()).toBe(mayPay)
})
