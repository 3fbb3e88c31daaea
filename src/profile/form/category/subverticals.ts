import type {Occupation, Subvertical} from '@/intl'

export const checkCategoryInOccupations = (occupations: readonly Occupation[], code: string): boolean =>
  occupations.some(({categories}) => !!categories[code])

/**
 * Reduces the services to the allowed ones. A code can be that of a category or of a whole occupation. If no service
 * has one of the codes, all services stay.
 */
export function filterSubverticals(
  subverticals: readonly Subvertical[],
  allowed: readonly string[] = [],
): readonly Subvertical[] {
  const left = subverticals.flatMap(subvertical => {
    const occupations = subvertical.occupations.flatMap(occupation => {
      if (allowed.includes(occupation.occupation)) return [occupation]
      const categories = Object.fromEntries(
        Object.entries(occupation.categories).filter(([code]) => allowed.includes(code)),
      )
      return Object.keys(categories).length > 0 ? [{...occupation, categories}] : []
    })
    return occupations.length > 0 ? [{...subvertical, occupations}] : []
  })
  return left.length > 0 ? left : subverticals
}
