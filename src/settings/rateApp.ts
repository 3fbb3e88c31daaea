import {APP_STORE_ID, WEB_APP_STORE_URL} from '@/buildSettings'
import {BugReporter, openAddress} from '@/core'
import {clock} from '@/platform/clock'
import {device} from '@/platform/device'
import {storage} from '@/platform/storage'
import {askForReview} from '@/platform/store-review'

const REVIEW = 'action=write-review'

/** The app's page in the phone's own store, then on the web. */
const storePages = () =>
  device.os === 'ios'
    ? [
        ...(APP_STORE_ID ? [`itms-apps://itunes.apple.com/app/id${APP_STORE_ID}?${REVIEW}`] : []),
        `${WEB_APP_STORE_URL}${WEB_APP_STORE_URL.includes('?') ? '&' : '?'}${REVIEW}`,
      ]
    : [`market://details?id=${device.bundleId}`, WEB_APP_STORE_URL]

async function openStore() {
  if (await askForReview()) return
  for (const page of storePages()) if (await openAddress(page)) return
  throw new Error('No page of the store could be opened')
}

/** Shows the store's own rating dialog or, if there is none, the app's page in the store. */
export function rateApp() {
  storage.set('lastAppRating', JSON.stringify(new Date(clock.now()))).catch(BugReporter.logError)
  openStore().catch(BugReporter.logError)
}
