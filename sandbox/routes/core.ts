import {requireSession, ok, paramOf} from '../kit'
import type {Routes} from '../kit'

/** A little less than the 30 s after which a proxy in between would time out. */
const EVENTS_HELD_MS = 25_000

export const coreRoutes: Routes = {
  'GET /api/ip2c': call => ok(call.world.data.core.country),

  'GET /prismic/common/staticContent/:locale': call =>
    ok(paramOf(call, 'contentName') === 'pro_app_meta' ? call.world.data.core.appMeta : {}),

  ...requireSession({
    'GET /api/events': async ({world, signal}) => ok({events: await world.takeEvents(EVENTS_HELD_MS, signal)}),
  }),
}
