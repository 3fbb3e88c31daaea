import {fakeStorage} from '@/platform/storage/fake'
import {sessionOwner} from '../session/owner'
import {formDrafts} from './drafts'

const mine = {comment: '我星期六可以幫手。'}

beforeEach(() => {
  fakeStorage.kept.clear()
  sessionOwner.set('A')
})

test('a draft comes back to its own quote and its own pro alone', async () => {
  void formDrafts.keep('quote-R1', mine)
  void formDrafts.keep('quote-R2', {price: '80'})
  void formDrafts.keep('quote-R2')
  expect(await formDrafts.find('quote-R1')).toEqual(mine)
  expect(await formDrafts.find('quote-R2')).toBeUndefined()

  sessionOwner.set('B')
  expect(await formDrafts.find('quote-R1')).toBeUndefined()
  await formDrafts.keep('quote-R3', {price: '90'})
  sessionOwner.set('A')
  expect(await formDrafts.find('quote-R3')).toBeUndefined()
})

test('a draft waits for a pro whose session ended, and goes when somebody else signs in', async () => {
  await formDrafts.keep('quote-R1', mine)
  await formDrafts.belongTo('A')
  expect(await formDrafts.find('quote-R1')).toEqual(mine)
  await formDrafts.belongTo('B')
  expect(fakeStorage.kept.size).toBe(0)
})

test('what is typed to sign in ends with that, and leaves a pro whose session ended his drafts', async () => {
  await formDrafts.keep('quote-R1', mine)
  sessionOwner.set(undefined)
  await formDrafts.keep('newcomer-phone', {phone: '91234567'})
  expect(await formDrafts.find('newcomer-phone')).toEqual({phone: '91234567'})
  expect(await formDrafts.find('quote-R1')).toBeUndefined()
  sessionOwner.set('A')
  await formDrafts.belongTo('A')
  expect(await formDrafts.find('quote-R1')).toEqual(mine)
  sessionOwner.set(undefined)
  expect(await formDrafts.find('newcomer-phone')).toBeUndefined()
})

test('what is still to be kept at a sign-out is not', async () => {
  void formDrafts.keep('quote-R1', mine)
  sessionOwner.set(undefined)
  void formDrafts.forget()
  await formDrafts.keep('quote-R1', mine)
  expect(fakeStorage.kept.size).toBe(0)
})

test('what the app ended over in a form with other contents is forgotten after a week, and soon where it waits for a code', async () => {
  const hour = 60 * 60 * 1000
  const day = 24 * hour
  jest.useFakeTimers({now: 0})
  await formDrafts.keep('profile-P1', mine)
  await formDrafts.keep('account', {phone: '61234567'})
  sessionOwner.set(undefined)
  await formDrafts.keep('newcomer-phone', {phone: '91234567'})
  jest.setSystemTime(2 * hour)
  expect(await formDrafts.find('newcomer-phone', true)).toBeUndefined()
  sessionOwner.set('A')
  expect(await formDrafts.find('account', true)).toBeUndefined()
  jest.setSystemTime(6 * day)
  expect(await formDrafts.find('profile-P1', true)).toEqual(mine)
  jest.setSystemTime(8 * day)
  expect(await formDrafts.find('profile-P1', true)).toBeUndefined()
  expect(await formDrafts.find('profile-P1')).toEqual(mine)
  jest.useRealTimers()
})
