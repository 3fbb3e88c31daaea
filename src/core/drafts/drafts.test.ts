import {fakeStorage} from '@/platform/storage/fake'
import {sessionOwner} from '../session/owner'
import {formDrafts} from './drafts'

const mine = {comment: '我星期六可以幫手。'}

beforeEach(() => {
  fakeStorage.values.clear()
  sessionOwner.set('A')
})

test('a draft is found only for its own form and its own user', async () => {
  void formDrafts.save('quote-R1', mine)
  void formDrafts.save('quote-R2', {price: '80'})
  void formDrafts.remove('quote-R2')
  expect(await formDrafts.find('quote-R1')).toEqual(mine)
  expect(await formDrafts.find('quote-R2')).toBeUndefined()

  sessionOwner.set('B')
  expect(await formDrafts.find('quote-R1')).toBeUndefined()
  await formDrafts.save('quote-R3', {price: '90'})
  sessionOwner.set('A')
  expect(await formDrafts.find('quote-R3')).toBeUndefined()
})

test('drafts stay when the same user signs in again, and are deleted when another user does', async () => {
  await formDrafts.save('quote-R1', mine)
  await formDrafts.deleteOthers('A')
  expect(await formDrafts.find('quote-R1')).toEqual(mine)
  await formDrafts.deleteOthers('B')
  expect(fakeStorage.values.size).toBe(0)
})

test('a draft that is still being saved at a sign-out is deleted', async () => {
  void formDrafts.save('quote-R1', mine)
  sessionOwner.set(undefined)
  void formDrafts.clear()
  await formDrafts.save('quote-R1', mine)
  expect(fakeStorage.values.size).toBe(0)
})

test('a draft is forgotten after a week', async () => {
  const day = 24 * 60 * 60 * 1000
  jest.useFakeTimers({now: 0})
  await formDrafts.save('profile-P1', mine)
  jest.setSystemTime(6 * day)
  expect(await formDrafts.find('profile-P1')).toEqual(mine)
  jest.setSystemTime(8 * day)
  expect(await formDrafts.find('profile-P1')).toBeUndefined()
  jest.useRealTimers()
})
