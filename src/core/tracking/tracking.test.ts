import {fakeAnalytics} from '@/platform/analytics/fake'
import {UniversalTracker} from './UniversalTracker'

const sent = (...services: string[]) => fakeAnalytics.calls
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
])('%s reaches Firebase under a name that it takes', (name, firebaseName) => {
  UniversalTracker.initializeFirebase()
  UniversalTracker.logEvent('Credit', name)
  expect(sent('facebook', 'firebase')).toEqual([['event', name, undefined], ['event', firebaseName, undefined]])
})

test('a call that lacks something is dropped without a word', () => {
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

test('the phone has another identity for the trackers after each person', async () => {
  await UniversalTracker.initializeMixpanel('en')
  fakeAnalytics.distinctId = 'first'
  expect(await UniversalTracker.getMpDistinctId()).toBe('first')
  fakeAnalytics.distinctId = 'second'
  expect(await UniversalTracker.getMpDistinctId()).toBe('first')
  UniversalTracker.resetMixpanel()
  expect(await UniversalTracker.getMpDistinctId()).toBe('second')
})

test('who refuses to be tracked is not asked, nor tracked, by a later start', () => {
  UniversalTracker.initializeFirebase()
  UniversalTracker.destoryFirebase()
  fakeAnalytics.calls = []
  UniversalTracker.initializeFirebase()
  UniversalTracker.logEvent('Credit', 'Enter')
  expect(UniversalTracker.firebaseTracker).toBeUndefined()
  expect(fakeAnalytics.calls.map(([service]) => service)).toEqual(['facebook'])
})
