import {forUsers} from '../kit'

/** What the public page of a profile asks: media, reviews, free days. */
export const proPageRoutes = forUsers({})
