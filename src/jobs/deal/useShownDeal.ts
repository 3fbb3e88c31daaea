import {useState} from 'react'
import {useAppSelector} from '@/core'
import {hasContent, selectDealDetail, selectRedeemSuccess, selectUsage} from '../orders/selectors'

/** The record to show: the order, or that of the code which was looked up or redeemed last. */
export function useShownDeal(useUsage: boolean) {
  const hasRedeemed = useAppSelector(selectRedeemSuccess)
  const usage = useAppSelector(selectUsage)
  const order = useAppSelector(selectDealDetail)
  // A code may be redeemed though its record did not come: the order then tells what is left.
  const isUsage = hasRedeemed ? hasContent(usage) : useUsage
  const deal = isUsage ? usage : order

  // Looking up the next code empties the record. The last one stays, so that a refusal has a screen to be read on.
  const [last, setLast] = useState(deal)
  if (deal !== last && hasContent(deal)) setLast(deal)
  return {deal: hasContent(deal) ? deal : last, isUsage}
}
