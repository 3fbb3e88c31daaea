import type {DealTransaction, DealUsage} from '../orders/requests'

interface CurrentUsage extends DealUsage {
  /** Which of the order's redemptions it is, from 1. */
  redeemSeq?: number
}

/** The redemption that the detail screen describes. An order with several has none, since it lists them instead. */
export function currentUsageOf(
  {usages, redeemCode, serviceDate}: Partial<DealTransaction>,
  /** "single": the screen was opened for one redemption. "latest": a code was just looked up or redeemed. */
  about: 'order' | 'single' | 'latest',
): CurrentUsage | undefined {
  if (!Array.isArray(usages)) return undefined
  if (about === 'order') return usages.length === 1 ? {...usages[0], redeemSeq: 1} : undefined
  const index = usages.findIndex(usage => usage.redeemCode === redeemCode)
  const usage = usages[index]
  const redeemSeq = about === 'latest' ? usages.length || 1 : usage && index + 1
  return {serviceDate, redeemCode: usage?.redeemCode, payoutAmount: usage?.payoutAmount, redeemSeq}
}
