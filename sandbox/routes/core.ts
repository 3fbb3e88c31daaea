import {requireSession, ok, paramOf} from '../kit'
import type {Routes} from '../kit'

/** How long a request waits for events. Many proxies would cut it after 30 s. */
const MAX_EVENT_WAIT_MS = 25_000

export const coreRoutes: Routes = {
  'GET /api/ip2c': call => ok(call.world.data.core.country),

  'GET /prismic/common/staticContent/:locale': call =>
    ok(paramOf(call, 'contentName') === 'pro_app_meta' ? call.world.data.core.appMeta : {}),

  ...requireSession({
    'GET /api/events': async ({world, signal}) => ok({events: await world.takeEvents(MAX_EVENT_WAIT_MS, signal)}),
  }),
}
