import {MAKER_WEB_HOST} from '@/buildSettings'
import {BugReporter, openAddress} from '@/core'
import {clock} from '@/platform/clock'
import {storage} from '@/platform/storage'
import type {ProjectDetail} from '../requests'

/** The time until which this device doesn't repeat the offer, in ms since 1970. */
const KEY = 'lastMonthlyPassWarning'
const PAUSE_MS = 3 * 24 * 60 * 60 * 1000

/** Whether to offer the pass before this quote. If so, the next offer comes after three days at the earliest. */
export async function takeMonthlyPassOffer({requireCredit, monthlyFeeTierName}: ProjectDetail): Promise<boolean> {
  const pausedUntil = await storage.get(KEY)
  if (pausedUntil && clock.now() < Number(pausedUntil)) return false
  if (requireCredit === 0 || !monthlyFeeTierName) return false
  storage.set(KEY, String(clock.now() + PAUSE_MS)).catch(BugReporter.logError)
  return true
}

/** The page exists in Chinese only. */
export const openMonthlyPassPage = () => void openAddress(`${MAKER_WEB_HOST}/zh-hk/monthly-pass`)
