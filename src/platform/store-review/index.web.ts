import type {AskForReview} from './types'

/** Browsers have no such dialog. */
export const askForReview: AskForReview = async () => false

export type * from './types'
