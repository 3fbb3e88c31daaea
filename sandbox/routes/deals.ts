import {forUsers} from '../kit'

/** Sold deals and their redemption. */
export const dealsRoutes = forUsers({})
