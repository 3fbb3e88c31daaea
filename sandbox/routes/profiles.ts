import {forUsers, ok} from '../kit'
import {speak} from '../words'

/** The pro's own profiles. */
export const profilesRoutes = forUsers({
  'GET /api/profile': ({user, world, locale}) => ok(user.hasUserSetupProfile ? speak(world.data.core.profiles, locale) : []),
})
