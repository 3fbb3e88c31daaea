import {readJson} from '@/core'
import type {useOwnTexts} from '../ownTexts'

/** The unit of a storage booking's duration, such as "months"; empty if the booking has none. */
export function storageUnit(extraData: string | undefined, ownText: ReturnType<typeof useOwnTexts>): string {
  const {unit = ''} = (readJson(extraData ?? '') ?? {}) as {unit?: string}
  return unit === 'month' || unit === 'day' || unit === 'year' ? ownText(`storeHelper.unitLabel.${unit}`) : ''
}
