import {updates} from '@/platform/updates'
import {WEB_APP_STORE_URL} from '@/buildSettings'
import {openAddress} from '../navigation/addresses'

/** Opens the app's page in the phone's store, or on the web if the store does not open. */
export async function openStorePage(): Promise<boolean> {
  const page = await updates.checkStore().then(
    ({storeUrl}) => storeUrl,
    () => '',
  )
  return (page !== '' && (await openAddress(page))) || openAddress(WEB_APP_STORE_URL)
}
