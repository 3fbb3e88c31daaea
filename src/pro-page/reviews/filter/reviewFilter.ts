/** What a list of reviews is limited to. The back end says which values there are. */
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

/** The choice that stands for every category; nothing else is chosen beside it. */
export const ALL = 'all'

export const defaultReviewFilter: ReviewFilter = {sort: 'recom', categories: [ALL]}

/** As the back end wants it: every category is no limit. */
export function requestFilterOf({categories, ...filter}: ReviewFilter): ReviewFilter {
  return categories?.length === 1 && categories[0] === ALL ? filter : {...filter, categories}
}

export function toggleCategory(chosen: string[] = [], value: string): string[] {
  if (value === ALL) return [ALL]
  const others = chosen.filter(one => one !== ALL && one !== value)
  const next = chosen.includes(value) ? others : [...others, value]
  return next.length ? next : [ALL]
}

/** A list that gets empty leaves the filter. */
export function toggleTag(filter: ReviewFilter, name: 'reviewImages' | 'reviewRanges', value: string): ReviewFilter {
  const {[name]: chosen = [], ...rest} = filter
  const next = chosen.includes(value) ? chosen.filter(one => one !== value) : [...chosen, value]
  return next.length ? {...rest, [name]: next} : rest
}

export const valuesOf = ({categories = [], reviewImages = [], reviewRanges = []}: ReviewFilter) => [
  ...categories,
  ...reviewImages,
  ...reviewRanges,
]
