import {getApi, postApi} from '@/core'
import type {ProfileId, ProMedia, Review, SupplierProfile} from '@/profile'
import type {ReviewFilterOptions} from './reviews/filter/reviewFilter'

/** "S" is a service provider, "T" a tutor. */
export type ProfileType = 'S' | 'T'

/** The customer's quote or project from which the page was opened. */
export interface PageContext {
  quoteId?: string
  projectId?: string
}

export interface ProDetailRequest extends PageContext {
  id: ProfileId
  profileType: ProfileType
  /** Whether it is the pro's own profile, which can be fetched even if it is unpublished. */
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
  /** The average rating, out of 5. */
  rate?: number
  /** How many reviews the profile has. */
  reviewTimes?: number
  /** How many reviews match the filter. */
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

/** The options for sorting and filtering a profile's reviews. */
export const getReviewFilter = (id: ProfileId) =>
  getApi<ReviewFilterOptions>(`${idIn('/api/store/', id)}/review/filter`)

/** Adds an item to the customer's favourites, or removes it. */
export const postFavorite = (type: string, itemId: ProfileId, isFav: boolean) =>
  postApi(`${idIn(`/api/${type}/`, itemId)}/${isFav ? 'fav' : 'unfav'}`)
