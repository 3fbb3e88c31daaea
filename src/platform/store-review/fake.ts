import type {AskForReview} from './types'

export const fakeStoreReview = {isOffered: true, requested: 0}

export const askForReview: AskForReview = async () => {
  if (fakeStoreReview.isOffered) fakeStoreReview.requested++
  return fakeStoreReview.isOffered
}

export type * from './types'
