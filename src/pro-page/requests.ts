import {getApi, postApi} from '@/core'
import type {ProfileId, ProMedia, Review, SupplierProfile} from '@/profile'
import type {ReviewFilterOptions} from './reviews/filter/reviewFilter'

/** "S" offers services, "T" teaches. */
export type ProfileType = 'S' | 'T'

/** From which customer's quote or project the page was opened. */
export interface PageContext {
  quoteId?: string
  projectId?: string
}

export interface ProDetailRequest extends PageContext {
  id: ProfileId
  profileType: ProfileType
  /** The pro's own profile, published or not. */
  isProProfile: boolean
  localeId: string
}

const idIn = (path: string, id: ProfileId) => path + encodeURIComponent(id)

export const getProDetail = ({id, profileType, isProProfile, ...params}: ProDetailRequest) => {
  const path = profileType === 'T' ? '/api/tutor/' : isProProfile ? '/api/profile/' : '/api/supplierdetail/'
  return getApi<SupplierProfile>(idIn(path, id), {params})
}

export const getProMedia = (id: ProfileId, params: PageContext) =>
  getApi<ProMedia[]>(idIn('/api/supplier/media/', id), {params: {...params}})

interface AvailableDays {
  days?: {day: string; available: boolean}[]
}

/** Days are "yyyy-MM-dd", the last one included. */
export const getAvailableDays = (id: ProfileId, params: {startDay: string; endDay: string}) =>
  getApi<AvailableDays>(`${idIn('/api/profile/', id)}/available/days`, {params})

export interface SubRate {
  name: string
  rate: number
}

export interface ReviewListData {
  reviews?: Review[]
  /** The average of all reviews, of five. */
  rate?: number
  /** How many reviews the profile has. */
  reviewTimes?: number
  /** How many there are to page through. */
  totalCount?: number
  offset?: number
  subRates?: SubRate[]
  occupation?: string
}

/** Reviews of one profile, or the best ones of a category. */
export interface ReviewSource {
  profileId?: ProfileId
  categoryId?: ProfileId
}

export const reviewPath = ({profileId, categoryId}: ReviewSource) =>
  categoryId ? idIn('/api/category/topreviews/', categoryId) : idIn('/api/review/', profileId ?? '')

export const getReviews = (source: ReviewSource, params: {limit: number; needTranslate: boolean}) =>
  getApi<ReviewListData>(reviewPath(source), {params})

/** By what the reviews of a profile can be sorted and filtered. */
export const getReviewFilter = (id: ProfileId) =>
  getApi<ReviewFilterOptions>(`${idIn('/api/store/', id)}/review/filter`)

/** Keeps an item among the customer's favourites, or no longer. */
export const postFavorite = (type: string, itemId: ProfileId, isFav: boolean) =>
  postApi(`${idIn(`/api/${type}/`, itemId)}/${isFav ? 'fav' : 'unfav'}`)
