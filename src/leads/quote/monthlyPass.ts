import {MAKER_WEB_HOST} from '@/buildSettings'
import {BugReporter, openAddress} from '@/core'
import {clock} from '@/platform/clock'
import {storage} from '@/platform/storage'
import type {ProjectDetail} from '../requests'

/** Until when this device has had enough of the offer, in ms since 1970. */
const KEY = 'lastMonthlyPassWarning'
const REST_MS = 3 * 24 * 60 * 60 * 1000

/** Whether the pass is to be offered before this quote. A yes begins the rest of three days. */
export async function takeMonthlyPassOffer({requireCredit, monthlyFeeTierName}: ProjectDetail): Promise<boolean> {
  const restsUntil = await storage.get(KEY)
  if (restsUntil && clock.now() < Number(restsUntil)) return false
  if (requireCredit === 0 || !monthlyFeeTierName) return false
  storage.set(KEY, String(clock.now() + REST_MS)).catch(BugReporter.logError)
  return true
}

/** The pass is sold in Chinese only. */
export const openMonthlyPassPage = () => void openAddress(`${MAKER_WEB_HOST}/zh-hk/monthly-pass`)
