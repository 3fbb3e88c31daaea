import {forUsers, pageOf} from '../kit'

/** Requests for which the pro has quoted. */
export const jobsRoutes = forUsers({
  'GET /api/job': call => pageOf([], call),
})
