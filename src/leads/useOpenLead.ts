import {useState} from 'react'
import {useStableCallback} from '@/Component/hooks'
import {navigationService, UniversalTracker} from '@/core'
import {checkFreeQuoteTriggered, saveFreeQuoteTriggered} from './freeQuoteTip'
import {checkIsFreeQuote, getRequestIntentionType} from './leadRules'
import type {QuoteInvitation} from './requests'

/** Opens leads from the list. The first free one on a device is preceded by a tip on how free quotes are charged. */
export function useOpenLead() {
  /** The lead that opens once the pro has confirmed the tip. */
  const [nextLead, setNextLead] = useState<QuoteInvitation>()
  const open = useStableCallback(async (lead: QuoteInvitation) => {
    if (!(await needsFreeQuoteTip(lead))) return openLead(lead)
    saveFreeQuoteTriggered()
    setNextLead(lead)
  })
  const confirmTip = () => {
    setNextLead(undefined)
    if (nextLead) openLead(nextLead)
  }
  return {open, isTipOpen: nextLead !== undefined, confirmTip}
}

async function needsFreeQuoteTip(lead: QuoteInvitation): Promise<boolean> {
  if (lead.chargeVersion !== 2 || !checkIsFreeQuote(lead)) return false
  // If storage can't be read, the lead opens without the tip.
  return !(await checkFreeQuoteTriggered().catch(() => true))
}

function openLead(lead: QuoteInvitation) {
  UniversalTracker.mpEventTrack('Request Selected', {
    project_name: lead.categoryLabel,
    business_model: 'Lead',
    category_id: lead.categoryId,
    category_name: lead.categoryLabel,
    request_intention_type: getRequestIntentionType(lead),
  })
  navigationService.navigate({routeName: 'SupplierRequestView', params: {reqId: lead.reqId}})
}
