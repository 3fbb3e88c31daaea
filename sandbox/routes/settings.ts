import {forUsers} from '../kit'

/** The account's own settings. */
export const settingsRoutes = forUsers({})
