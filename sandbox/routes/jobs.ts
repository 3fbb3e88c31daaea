import {conversationsOf} from '../conversations'
import {requireSession, ok, pageOf, paramOf} from '../kit'
import type {Routes, UserCall} from '../kit'
import {PRO_ID} from '../seeds/accounts'
import type {CustomerRequest, SentQuote} from '../seeds/leads'
import {localize, bilingual} from '../bilingual'
import type {BilingualText} from '../bilingual'

const statusTexts: Record<string, BilingualText> = {
  QUOTED: bilingual('等待客戶回覆', 'Waiting for the customer'),
  HIRED: bilingual('客戶已聘用你', 'The customer hired you'),
  RATED: bilingual('客戶已留下評價', 'The customer left a review'),
  CLOSED: bilingual('客戶需求已結束', 'The request has closed'),
}

const statusOf = ({status}: CustomerRequest) => status ?? 'QUOTED'

/** The job of a quote, with what the list is filtered and sorted by; none if its request is gone. */
function jobOf(call: UserCall, quote: SentQuote) {
  const request = call.world.data.leads.requests[quote.requestId]
  if (!request) return []
  const conversation = conversationsOf(call.world, call.user.userId).find(
    ({partnerId}) => partnerId === quote.consumerId,
  )
  const lastMessageAt = (conversation?.messages.at(-1)?.timestamp ?? 0) * 1000
  return [
    {
      quote,
      status: statusOf(request),
      times: {
        BIDDATE: quote.created,
        RCDATE: Date.parse(request.lastModified),
        LMDATE: Math.max(quote.created, lastMessageAt),
      } as Record<string, number>,
      item: {
        quoteId: quote.id,
        reqId: request.id,
        consumerId: quote.consumerId,
        consumerName: request.consumerName,
        consumerLogoUrl: request.logoUrl,
        displayLabel: request.displayLabel,
        lastModified: new Date(Math.max(quote.created, lastMessageAt)).toISOString(),
        preferDate: request.eventDate && [request.eventDate, request.eventTime].filter(Boolean).join(' '),
        travelTypes: request.travelTypes,
        districtNames: request.districtNames,
        districts: request.districts,
        quoteTags: quote.quoteTags,
        lastMessage: statusTexts[statusOf(request)],
        newMessageCount: conversation?.unreadCount ?? 0,
      },
    },
  ]
}

/** Requests for which the pro has quoted. */
export const jobsRoutes = requireSession({
  'GET /api/job': call => {
    const [status, tag, consumerId] = [paramOf(call, 'status'), paramOf(call, 'quoteTag'), paramOf(call, 'consumerId')]
    const sortBy = paramOf(call, 'sortBy') || 'BIDDATE'
    const direction = paramOf(call, 'sortType') === 'ASC' ? 1 : -1
    const jobs = Object.values(call.world.data.leads.quotes)
      .filter(({ownerId = PRO_ID}) => ownerId === call.user.userId)
      .flatMap(quote => jobOf(call, quote))
      .filter(job => !status || job.status === status)
      .filter(({quote}) => !tag || quote.quoteTags.includes(tag))
      .filter(({quote}) => !consumerId || quote.consumerId === consumerId)
      .sort((a, b) => direction * ((a.times[sortBy] ?? 0) - (b.times[sortBy] ?? 0)))
      .map(({item}) => item)
    return pageOf(localize(jobs, call.locale), call)
  },
})

/** `POST /sandbox/jobs {"count": 500}` fills the list of quoted jobs, for tests of long lists. */
export const jobsControls: Routes = {
  'POST /sandbox/jobs': ({world, body}) => {
    const {quotes} = world.data.leads
    const models = Object.values(quotes)
    for (let index = models.length; models.length && index < Math.min(Number(body.count) || 0, 5000); index++) {
      const model = models[index % models.length]!
      quotes[`Q9${index}`] = {...structuredClone(model), id: `Q9${index}`}
    }
    return ok()
  },
}
