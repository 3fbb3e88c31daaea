import {navigationService} from '@/core'
import type {ReviewSource} from '../requests'
import type {RateType} from './RatingIcon'

export type TrackingParams = Record<string, unknown>

export interface ReviewListParams extends ReviewSource {
  type?: RateType
  mpTrackParams?: TrackingParams
}

export const openReviewList = (params: ReviewListParams) =>
  navigationService.navigate({routeName: 'ReviewList', params})
