import {ok, pageOf, signedOut, text, userOf} from '../kit'
import type {Routes} from '../kit'
import {speak} from '../words'

/** A little less than the 30 s after which proxies on the way would give up. */
const EVENTS_HELD_MS = 25_000

export const coreRoutes: Routes = {
  'GET /api/ip2c': call => ok(call.world.data.core.country),

  'GET /prismic/common/staticContent/:locale': call =>
    ok(text(call, 'contentName') === 'pro_app_meta' ? call.world.data.core.appMeta : {}),

  'GET /api/events': async call => {
    if (!call.userId) return signedOut()
    return ok({events: await call.world.takeEvents(EVENTS_HELD_MS, call.signal)})
  },

  // What the first screens ask of features that bring no routes yet. A feature takes its line away.
  'GET /api/job': call => pageOf([], call),
  'GET /api/profile': call => ok(userOf(call)?.hasUserSetupProfile ? speak(call.world.data.core.profiles, call.locale) : []),
  'GET /api/payment/setting': call => ok({buyCreditBefore: userOf(call)?.storeOwner ?? false}),
}
