import {BugReporter} from '@/core'
import {storage} from '@/platform/storage'
import {storePurchase} from '@/platform/store-purchase'

/** What the phone knows of credits that were bought in the App Store. */

export const receiptBody = (appleReceipt: string) => ({paymentMethod: 'APPLE', appleReceipt})

/**
 * Whether an App Store purchase is in progress. The app returns to the foreground when the store's sheet closes, which
 * must not start a check for open sales: the purchase sends its own receipt.
 */
export const purchaseInProgress = {current: false}

/** Reads the receipt on the phone. `mayAsk`: the store may ask the pro for a password. */
export async function getTransactionId(mayAsk?: boolean): Promise<{response: string} | {error: unknown}> {
  try {
    const receipt = await storePurchase.receipt(mayAsk)
    return receipt ? {response: receipt} : {error: 'No receipt'}
  } catch (error) {
    return {error}
  }
}

export const hasOpenSale = () =>
  storePurchase.hasOpenSale().catch((error: unknown) => {
    BugReporter.logError(error)
    return false
  })

/** Under this key, the device stores the id of the user who paid for the open sale. */
const BUYER_KEY = 'storePurchaseBuyer'

export const readBuyer = () => storage.get(BUYER_KEY).catch(() => null)
/** Has to run before the store takes any money, as the app may be killed at any time. */
export const rememberBuyer = (userId = '') => storage.set(BUYER_KEY, userId).catch(BugReporter.logError)
/** Does nothing while a sale is open, or its credits would go to the next user who signs in. */
export const forgetBuyer = async () => {
  try {
    if (!(await storePurchase.hasOpenSale())) await storage.remove(BUYER_KEY)
  } catch (error) {
    BugReporter.logError(error)
  }
}

/** Whether another user paid for the open sale. The back end gives the credits to the user who sends the receipt. */
export const isOthersSale = async (userId = ''): Promise<boolean> => {
  const buyer = await readBuyer()
  return Boolean(buyer) && buyer !== userId
}
