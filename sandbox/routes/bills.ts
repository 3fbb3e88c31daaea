import {forUsers} from '../kit'

/** Bills and every way of paying them. */
export const billsRoutes = forUsers({})
