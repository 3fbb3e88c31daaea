import {BugReporter} from '@/core'
import {storage} from '@/platform/storage'
import {storePurchase} from '@/platform/store-purchase'

/** What the phone itself knows of credits that its store has sold. */

export const receiptBody = (appleReceipt: string) => ({paymentMethod: 'APPLE', appleReceipt})

/**
 * Whether the store is asked to sell. Its own sheet covers the app then, which comes back to the front with each purchase;
 * what it sells is sent by whoever asked.
 */
export const storeVisit = {isOpen: false}

/** The receipt that the phone keeps, or why there is none. */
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

/** Whose sale the phone's receipt still holds. */
const BUYER_KEY = 'storePurchaseBuyer'

export const readBuyer = () => storage.get(BUYER_KEY).catch(() => null)
/** Before the store takes any money: the app may be ended at any time. */
export const rememberBuyer = (userId = '') => storage.set(BUYER_KEY, userId).catch(BugReporter.logError)
/** Unless something is still owed to them: whoever signs in next would get it. */
export const forgetBuyer = async () => {
  try {
    if (!(await storePurchase.hasOpenSale())) await storage.remove(BUYER_KEY)
  } catch (error) {
    BugReporter.logError(error)
  }
}

/** The receipt is the phone's: whoever is signed in when it is sent gets the credits, also of what somebody else has paid. */
export const isOthersSale = async (userId = ''): Promise<boolean> => {
  const buyer = await readBuyer()
  return Boolean(buyer) && buyer !== userId
}
