import {useState} from 'react'
import {navigationService, UniversalTracker} from '@/core'
import {checkFreeQuoteTriggered, saveFreeQuoteTriggered} from './freeQuoteTip'
import {checkIsFreeQuote, getRequestIntentionType} from './leadRules'
import type {QuoteInvitation} from './requests'

/** Opens leads from the list; the first free one on a phone after a tip that tells how it is charged. */
export function useOpenLead() {
  const [lead, setLead] = useState<QuoteInvitation>()
  const [open] = useState(() => async (quote: QuoteInvitation) => {
    if (!(await needsFreeQuoteTip(quote))) return openLead(quote)
    saveFreeQuoteTriggered()
    setLead(quote)
  })
  const confirmTip = () => {
    setLead(undefined)
    if (lead) openLead(lead)
  }
  return {open, isTipOpen: lead !== undefined, confirmTip}
}

async function needsFreeQuoteTip(quote: QuoteInvitation): Promise<boolean> {
  if (quote.chargeVersion !== 2 || !checkIsFreeQuote(quote)) return false
  // A device whose store cannot be read must not keep the pro from the lead.
  return !(await checkFreeQuoteTriggered().catch(() => true))
}

function openLead(quote: QuoteInvitation) {
  UniversalTracker.mpEventTrack('Request Selected', {
    project_name: quote.categoryLabel,
    business_model: 'Lead',
    category_id: quote.categoryId,
    category_name: quote.categoryLabel,
    request_intention_type: getRequestIntentionType(quote),
  })
  navigationService.navigate({routeName: 'SupplierRequestView', params: {reqId: quote.reqId}})
}
