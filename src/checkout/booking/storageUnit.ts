import {readJson} from '@/core'
import type {useOwnTexts} from '../ownTexts'

/** In what a storage's time is counted; nothing where the booking does not say. */
export function storageUnit(extraData: string | undefined, say: ReturnType<typeof useOwnTexts>): string {
  const {unit = ''} = (readJson(extraData ?? '') ?? {}) as {unit?: string}
  return unit === 'month' || unit === 'day' || unit === 'year' ? say(`storeHelper.unitLabel.${unit}`) : ''
}
