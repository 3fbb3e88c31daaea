/** The filter and sort order of a review list. The back end defines the possible values. */
export interface ReviewFilter {
  sort?: string
  categories?: string[]
  reviewImages?: string[]
  reviewRanges?: string[]
}

export interface FilterOption {
  label: string
  value: string
}

export type ReviewFilterOptions = {[Name in keyof ReviewFilter]?: FilterOption[]}

/** The option for all categories, which cannot be combined with others. */
export const ALL = 'all'

export const defaultReviewFilter: ReviewFilter = {sort: 'recom', categories: [ALL]}

/** The filter as sent to the back end, which lists all categories if none is given. */
export function requestFilterOf({categories, ...filter}: ReviewFilter): ReviewFilter {
  return categories?.length === 1 && categories[0] === ALL ? filter : {...filter, categories}
}

export function toggleCategory(chosen: string[] = [], value: string): string[] {
  if (value === ALL) return [ALL]
  const others = chosen.filter(category => category !== ALL && category !== value)
  const next = chosen.includes(value) ? others : [...others, value]
  return next.length ? next : [ALL]
}

/** Selects or deselects a tag. A list that becomes empty is removed from the filter. */
export function toggleTag(filter: ReviewFilter, name: 'reviewImages' | 'reviewRanges', value: string): ReviewFilter {
  const {[name]: chosen = [], ...rest} = filter
  const next = chosen.includes(value) ? chosen.filter(tag => tag !== value) : [...chosen, value]
  return next.length ? {...rest, [name]: next} : rest
}

export const valuesOf = ({categories = [], reviewImages = [], reviewRanges = []}: ReviewFilter) => [
  ...categories,
  ...reviewImages,
  ...reviewRanges,
]
