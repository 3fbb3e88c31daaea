import {fakeDevice} from '@/platform/device/fake'
import {fakeLinks} from '@/platform/links/fake'
import {storage} from '@/platform/storage'
import {fakeStoreReview} from '@/platform/store-review/fake'
import {rateApp} from './rateApp'

jest.mock('@/buildSettings', () => ({
  ...jest.requireActual<object>('@/buildSettings'),
  APP_STORE_ID: '123',
  WEB_APP_STORE_URL: 'https://store.example.com/app',
}))

const settle = () => new Promise(resolve => setTimeout(resolve))

test.each([
  {name: "the phone's own dialog", isOffered: true, opened: []},
  {name: "Android's store", opened: ['market://details?id=com.vako.pro']},
  {name: 'the web store if Android has no store app', missing: ['market'], opened: ['https://store.example.com/app']},
  {name: "the iPhone's store", os: 'ios', opened: ['itms-apps://itunes.apple.com/app/id123?action=write-review']},
  {
    name: "the web store if the iPhone's store does not open",
    os: 'ios',
    missing: ['itms-apps'],
    opened: ['https://store.example.com/app?action=write-review'],
  },
])('the app is rated in $name', async ({os, isOffered = false, missing = [], opened}) => {
  fakeDevice.os = os === 'ios' ? 'ios' : 'android'
  Object.assign(fakeStoreReview, {isOffered, requested: 0})
  Object.assign(fakeLinks, {missing, opened: []})
  rateApp()
  await settle()
  expect(fakeStoreReview.requested).toBe(isOffered ? 1 : 0)
  expect(fakeLinks.opened).toEqual(opened)
  expect(await storage.get('lastAppRating')).toMatch(/^"\d{4}-\d\d-\d\dT[\d:.]+Z"$/)
})
