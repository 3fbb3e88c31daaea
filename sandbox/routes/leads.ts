import {ok, pageOf, refuse, say, signedOut, text, userOf} from '../kit'
import type {Call, Routes} from '../kit'
import type {CustomerRequest, SentQuote} from '../seeds/leads'
import {speak} from '../words'

const notFound = (call: Call) => refuse('00404', say(call, '找不到此客戶需求。', 'This request no longer exists.'))

const own = <Item>(items: Record<string, Item>, id: string | undefined): Item | undefined =>
  id !== undefined && Object.hasOwn(items, id) ? items[id] : undefined

/** Customers' requests come to professionals with a profile. */
const waitingLeads = (call: Call): CustomerRequest[] =>
  userOf(call)?.hasUserSetupProfile
    ? Object.values(call.world.data.leads.requests)
        .filter(request => request.lead === 'WAIT_QUOTED')
        .sort((one, other) => other.lastModified.localeCompare(one.lastModified))
    : []

/** Whoever may call the customer sees the number, all others its first digit. */
const shownPhone = (request: CustomerRequest, quote: SentQuote | undefined): string =>
  quote?.viewPhone && quote.consumerPhoneShared !== false
    ? request.phoneNumber
    : `${request.phoneNumber.slice(0, 1)}*** ****`

const asLead = ({id, lead, ...request}: CustomerRequest) => ({
  reqId: id,
  status: lead,
  consumerName: request.consumerName,
  categoryId: request.categoryId,
  categoryLabel: request.categoryLabel,
  displayLabel: request.displayLabel,
  tags: request.tags.map(({tip}) => ({tip})),
  districtNames: request.districtNames,
  finishTime: request.finishTime,
  lastModified: request.lastModified,
  requireCredit: request.requireCredit,
  chargeVersion: request.chargeVersion,
  allowDirectContact: request.allowDirectContact,
})

export const leadsRoutes: Routes = {
  'GET /api/quoteinvitationlist': call => {
    if (!call.userId) return signedOut()
    const leads = waitingLeads(call).map(asLead)
    const notices = Object.entries(call.world.data.leads.notices).map(([id, notice]) => ({
      id,
      ...notice,
      targetUrl: notice.targetUrl.replace(/^\//, `${call.origin}/`),
    }))
    return {...pageOf(speak(leads, call.locale), call), notices: speak(notices, call.locale)}
  },

  'POST /api/passquoteinvitation': call => {
    if (!call.userId) return signedOut()
    const request = own(call.world.data.leads.requests, text(call, 'reqId'))
    if (request?.lead !== 'WAIT_QUOTED') return notFound(call)
    request.lead = 'SKIPPED'
    return ok()
  },

  'GET /api/projectdetail/:reqId': call => {
    if (!call.userId) return signedOut()
    const {requests, quotes} = call.world.data.leads
    const request = own(requests, call.params.reqId)
    if (!request) return notFound(call)
    const {lead: _lead, phoneNumber: _phoneNumber, ...project} = request
    return ok({...speak(project, call.locale), phone: shownPhone(request, own(quotes, request.quoteId))})
  },

  'GET /api/quote/:quoteId': call => {
    if (!call.userId) return signedOut()
    const {requests, quotes} = call.world.data.leads
    const quote = own(quotes, call.params.quoteId)
    const request = own(requests, quote?.requestId)
    if (!quote || !request) return refuse('00404', say(call, '找不到此報價。', 'This quote no longer exists.'))
    return ok({...speak(quote, call.locale), phone: shownPhone(request, quote)})
  },

  'POST /api/quote/askViewPhone': call => {
    if (!call.userId) return signedOut()
    const {requests, quotes} = call.world.data.leads
    const quote = own(quotes, text(call, 'quoteId'))
    const request = own(requests, text(call, 'reqId'))
    if (!quote || !request || quote.requestId !== request.id) return notFound(call)
    quote.viewPhone = true
    quote.consumerPhoneShared = false
    Object.assign(request, {askViewPhone: true, askViewPhoneBefore: true, consumerPhoneShared: false})
    return ok()
  },
}

/** `POST /sandbox/leads {"count": 500}` fills the lead list, for tests of long lists. */
export const leadsControls: Routes = {
  'POST /sandbox/leads': call => {
    const {requests} = call.world.data.leads
    const models = Object.values(requests).filter(request => request.lead === 'WAIT_QUOTED')
    const count = Math.min(Number(text(call, 'count')) || 0, 5000)
    for (let number = models.length; number < count; number += 1) {
      const model = models[number % models.length]
      if (!model) break
      const id = `R${24060000 + number}`
      requests[id] = {...structuredClone(model), id}
    }
    return ok({count: Object.values(requests).filter(request => request.lead === 'WAIT_QUOTED').length})
  },
}
