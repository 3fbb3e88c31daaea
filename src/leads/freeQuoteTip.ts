import {storage} from '@/platform/storage'

/** Set once this device has shown the tip on how free quotes are charged. */
const KEY = 'freeQuoteTriggered'

export const checkFreeQuoteTriggered = async (): Promise<boolean> => (await storage.get(KEY)) === 'true'

export const saveFreeQuoteTriggered = (): void => {
  // If this fails, the tip is only shown once more.
  storage.set(KEY, 'true').catch(() => undefined)
}
