import {ok, pageOf, signedOut, text, userOf} from '../kit'
import type {Handler, Routes} from '../kit'
import {speak} from '../words'

/** A little less than the 30 s after which proxies on the way would give up. */
const EVENTS_HELD_MS = 25_000

const answerProposal: Handler = call => {
  const {core} = call.world.data
  core.proposals = core.proposals.filter(proposal => String(proposal.id) !== call.params.id)
  return ok(speak(core.proposals, call.locale))
}

export const coreRoutes: Routes = {
  'GET /api/ip2c': call => ok(call.world.data.core.country),

  'GET /prismic/common/staticContent/:locale': call =>
    ok(text(call, 'contentName') === 'pro_app_meta' ? call.world.data.core.appMeta : {}),

  'GET /api/events': async call => {
    if (!call.userId) return signedOut()
    return ok({events: await call.world.takeEvents(EVENTS_HELD_MS, call.signal)})
  },

  'POST /api/event': call => {
    call.world.data.core.appEvents.push({code: text(call, 'code'), data: call.body.data})
    return ok()
  },

  'GET /api/app/messagestatus': call => (call.userId ? ok(call.world.data.core.unread) : signedOut()),

  'GET /api/v2/insite/messages': call => {
    if (!call.userId) return signedOut()
    return text(call, 'type') === 'act' ? ok(speak(call.world.data.core.proposals, call.locale)) : pageOf([], call)
  },
  'POST /api/insite/message/:id/accept': answerProposal,
  'POST /api/insite/message/:id/reject': answerProposal,

  // What the first screens ask of features that bring no routes yet: nothing is there. A feature takes its line away.
  'GET /api/history/conversation': call => pageOf([], call),
  'GET /api/job': call => pageOf([], call),
  'GET /api/profile': () => ok([]),
  'GET /api/payment/setting': call => ok({buyCreditBefore: userOf(call)?.storeOwner ?? false}),
}
