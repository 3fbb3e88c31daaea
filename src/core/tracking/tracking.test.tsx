import {act, render} from '@testing-library/react-native'
import {Provider} from 'react-redux'
import {fakeAnalytics} from '@/platform/analytics/fake'
import {createTestStore, settle} from '../testStore'
import {MixpanelMonitor} from './MixpanelMonitor'
import {UniversalTracker} from './UniversalTracker'

const sent = (...services: string[]) =>
  fakeAnalytics.calls
    .splice(0)
    .filter(([service, call]) => services.includes(service) && call !== 'start')
    .map(([, ...call]) => call)

beforeEach(() => {
  fakeAnalytics.calls = []
})

test.each([
  ['Purchase-Enter', 'Purchase_Enter'],
  ['IOS-Restore-Button-not-new-receipt', 'IOS_Restore_Button_not_new_rec'],
  [`${'a'.repeat(30)} b`, `${'a'.repeat(30)}_b`],
  ['a'.repeat(40), 'a'.repeat(40)],
])('%s is sent to Firebase as %s', (name, firebaseName) => {
  UniversalTracker.initializeFirebase()
  UniversalTracker.logEvent('Credit', name)
  expect(sent('facebook', 'firebase')).toEqual([
    ['event', name, undefined],
    ['event', firebaseName, undefined],
  ])
})

test('a tracking call with a missing argument is dropped silently', () => {
  UniversalTracker.initializeFirebase()
  UniversalTracker.logEvent('', 'Purchase-Enter')
  UniversalTracker.logPurchase({id: 1, currencyCode: 'HKD'}, {revenue: 0})
  UniversalTracker.logScreenView('')
  expect(sent('facebook', 'firebase')).toEqual([])
  UniversalTracker.logPurchase({id: 1, name: 'Pack', quantity: 50, price: 100, currencyCode: 'HKD'}, {revenue: 90})
  expect(sent('facebook')).toEqual([
    ['purchase', 90, 'HKD', {id: 1, name: 'Pack', category: 'Unknown', credit: 50, dollarValue: 100}],
  ])
})

test('the Mixpanel id is cached until the tracker is reset', async () => {
  await UniversalTracker.initializeMixpanel('en')
  fakeAnalytics.distinctId = 'first'
  expect(await UniversalTracker.getMpDistinctId()).toBe('first')
  fakeAnalytics.distinctId = 'second'
  expect(await UniversalTracker.getMpDistinctId()).toBe('first')
  UniversalTracker.resetMixpanel()
  expect(await UniversalTracker.getMpDistinctId()).toBe('second')
})

test.each([
  ['granted', 'facebook,firebase'],
  // A refusal from an earlier start still counts, even if Firebase is initialized again.
  ['blocked', 'facebook'],
] as const)('with the tracking permission "%s", events are sent only to %s', async (permission, services) => {
  fakeAnalytics.permission = permission
  UniversalTracker.initializeFirebase()
  render(
    <Provider store={createTestStore()}>
      <MixpanelMonitor />
    </Provider>,
  )
  await act(settle)
  UniversalTracker.initializeFirebase()
  fakeAnalytics.calls = []
  UniversalTracker.logEvent('Credit', 'Enter')
  expect(fakeAnalytics.calls.map(([service]) => service).join()).toBe(services)
})
