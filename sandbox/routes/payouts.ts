import {forUsers} from '../kit'

/** What the pro earned, and the account that it goes to. */
export const payoutsRoutes = forUsers({})
