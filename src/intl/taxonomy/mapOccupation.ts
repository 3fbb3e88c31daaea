import type {OccupationIndex, Subvertical} from './types'

export function mapOccupation(subverticals: readonly Subvertical[] | undefined): OccupationIndex {
  const index: OccupationIndex = {}
  if (!Array.isArray(subverticals)) return index
  for (const {subVertical, occupations} of subverticals as readonly Subvertical[]) {
    for (const {occupation, categories} of occupations) {
      const entry = index[occupation] ??= {subvertical: subVertical, categories: []}
      for (const [value, label] of Object.entries(categories)) entry.categories.push({label, value})
    }
  }
  return index
}
