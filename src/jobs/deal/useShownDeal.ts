import {useState} from 'react'
import {hasContent, useAppSelector} from '@/core'
import {selectDealDetail, selectRedeemSuccess, selectUsage} from '../orders/selectors'

/**
 * The record to show: the order's own, or that of the code last looked up or redeemed. `isForLookup`: the screen was
 * opened for a code that had been looked up.
 */
export function useShownDeal(isForLookup: boolean) {
  const hasRedeemed = useAppSelector(selectRedeemSuccess)
  const usage = useAppSelector(selectUsage)
  const order = useAppSelector(selectDealDetail)
  // If a code was redeemed but its record could not be fetched, the order's own record is shown.
  const isUsage = hasRedeemed ? hasContent(usage) : isForLookup
  const deal = isUsage ? usage : order

  // Looking up the next code empties the record. The previous one stays on screen, even if that code is refused.
  const [last, setLast] = useState(deal)
  if (deal !== last && hasContent(deal)) setLast(deal)
  return {deal: hasContent(deal) ? deal : last, isUsage}
}
