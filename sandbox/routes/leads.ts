import {conversationsOf, phoneFor} from '../conversations'
import {requireSession, itemOf, ok, pageAddress, pageOf, refuse, localized, paramOf} from '../kit'
import type {Call, Routes, UserCall} from '../kit'
import type {CustomerRequest} from '../seeds/leads'
import {localize} from '../bilingual'

const notFound = (call: Call) =>
  refuse('00091', localized(call, '找不到此客戶需求。', 'This request no longer exists.'))

/** Requests to quote for, newest first; a pro without a profile gets none. */
const waitingLeads = ({user, world}: UserCall): CustomerRequest[] =>
  user.hasUserSetupProfile
    ? Object.values(world.data.leads.requests)
        .filter(request => request.lead === 'WAIT_QUOTED')
        .sort((a, b) => b.lastModified.localeCompare(a.lastModified))
    : []

const asLead = (request: CustomerRequest) => ({
  reqId: request.id,
  status: request.lead,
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

export const leadsRoutes = requireSession({
  'GET /api/quoteinvitationlist': call => {
    const notices = Object.entries(call.world.data.leads.notices).map(([id, notice]) => ({
      id,
      ...notice,
      targetUrl: pageAddress(call, notice.targetUrl),
    }))
    return {
      ...pageOf(localize(waitingLeads(call).map(asLead), call.locale), call),
      notices: localize(notices, call.locale),
    }
  },

  'POST /api/passquoteinvitation': call => {
    const request = itemOf(call.world.data.leads.requests, paramOf(call, 'reqId'))
    if (request?.lead !== 'WAIT_QUOTED') return notFound(call)
    request.lead = 'SKIPPED'
    return ok()
  },

  'GET /api/projectdetail/:reqId': call => {
    const {requests, quotes} = call.world.data.leads
    const request = itemOf(requests, call.params.reqId)
    if (!request) return notFound(call)
    const {lead: _lead, phoneNumber: _phoneNumber, ...project} = request
    const chat = conversationsOf(call.world, call.user.userId).find(({partnerId}) => partnerId === request.consumerId)
    return ok({
      ...localize(project, call.locale),
      phone: phoneFor(request, itemOf(quotes, request.quoteId)),
      unreadChatMessages: chat?.unreadCount ?? 0,
    })
  },
})

/** `POST /sandbox/leads {"count": 500}` fills the lead list, for tests of long lists. */
export const leadsControls: Routes = {
  'POST /sandbox/leads': call => {
    const {requests} = call.world.data.leads
    const models = Object.values(requests).filter(request => request.lead === 'WAIT_QUOTED')
    const count = Math.min(Number(paramOf(call, 'count')) || 0, 5000)
    for (let number = models.length; models.length && number < count; number += 1) {
      const id = `R${24060000 + number}`
      const model = structuredClone(models[number % models.length]!)
      // Each copy gets its own customer, since conversations are found by customer.
      requests[id] = {...model, id, consumerId: `${model.consumerId}${number}`}
    }
    return ok()
  },
}
