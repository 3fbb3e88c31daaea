import {isAvailableAsync, requestReview} from 'expo-store-review'
import type {AskForReview} from './types'

export const askForReview: AskForReview = async () => {
  if (!(await isAvailableAsync())) return false
  await requestReview()
  return true
}

export type * from './types'
