import {storage} from '@/platform/storage'

/** Set once this device has shown the tip on how free quotes are charged. */
const KEY = 'freeQuoteTriggered'

export const checkFreeQuoteTriggered = async (): Promise<boolean> => (await storage.get(KEY)) === 'true'

export const saveFreeQuoteTriggered = (): void => {
  // At worst the tip shows once more.
  storage.set(KEY, 'true').catch(() => undefined)
}
