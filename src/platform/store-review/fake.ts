import type {AskForReview} from './types'

export const fakeStoreReview = {isOffered: true, asked: 0}

export const askForReview: AskForReview = async () => {
  if (fakeStoreReview.isOffered) fakeStoreReview.asked++
  return fakeStoreReview.isOffered
}

export type * from './types'
