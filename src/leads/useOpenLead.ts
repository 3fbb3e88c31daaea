import {useState} from 'react'
import {navigationService, UniversalTracker} from '@/core'
import {checkFreeQuoteTriggered, saveFreeQuoteTriggered} from './freeQuoteTip'
import {checkIsFreeQuote, getRequestIntentionType} from './leadRules'
import type {QuoteInvitation} from './requests'

/** Opens leads from the list. The first free one on a device is preceded by a tip on how free quotes are charged. */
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
  // If storage can't be read, the lead opens without the tip.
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
