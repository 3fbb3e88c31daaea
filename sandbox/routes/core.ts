import {forUsers, ok, pageOf, text} from '../kit'
import type {Routes} from '../kit'
import {speak} from '../words'

/** A little less than the 30 s after which proxies on the way would give up. */
const EVENTS_HELD_MS = 25_000

export const coreRoutes: Routes = {
  'GET /api/ip2c': call => ok(call.world.data.core.country),

  'GET /prismic/common/staticContent/:locale': call =>
    ok(text(call, 'contentName') === 'pro_app_meta' ? call.world.data.core.appMeta : {}),

  ...forUsers({
    'GET /api/events': async ({world, signal}) => ok({events: await world.takeEvents(EVENTS_HELD_MS, signal)}),

    // What the first screens ask of features that bring no routes yet. A feature takes its line away.
    'GET /api/job': call => pageOf([], call),
    'GET /api/profile': ({user, world, locale}) => ok(user.hasUserSetupProfile ? speak(world.data.core.profiles, locale) : []),
    'GET /api/payment/setting': ({user}) => ok({buyCreditBefore: user.storeOwner, paymentCards: []}),
  }),
}
