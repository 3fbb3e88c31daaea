import type {Occupation, OccupationIndex, Subvertical} from './types'

/** A sub-vertical as sent by the back end, which may omit empty branches. */
type SentSubvertical = Omit<Subvertical, 'occupations'> & {
  occupations?: Array<Omit<Occupation, 'categories'> & Partial<Pick<Occupation, 'categories'>>>
}

export const withAllBranches = (subverticals: readonly SentSubvertical[]): Subvertical[] =>
  subverticals.map(({occupations = [], ...subvertical}) => ({
    ...subvertical,
    occupations: occupations.map(({categories = {}, ...occupation}) => ({...occupation, categories})),
  }))

export function mapOccupation(subverticals: readonly Subvertical[] | undefined): OccupationIndex {
  const index: OccupationIndex = {}
  for (const {subVertical, occupations} of subverticals ?? []) {
    for (const {occupation, categories} of occupations) {
      const entry = (index[occupation] ??= {subvertical: subVertical, categories: []})
      for (const [value, label] of Object.entries(categories)) entry.categories.push({label, value})
    }
  }
  return index
}
