import type {Subvertical} from '@/intl'

/** A category of one of the pro's profiles, or an occupation that stands for all of its categories. */
export interface ProfileCategory {
  categoryId: string
  categoryLabel: string
}

export interface TemplateOccupation {
  label: string
  categories: readonly ProfileCategory[]
}
export interface TemplateSubvertical {
  label: string
  occupations: Readonly<Record<string, TemplateOccupation>>
}
/** The categories that can be assigned to a template, keyed by sub-vertical and occupation, in the profiles' order. */
export type TemplateCategoryTree = Readonly<Record<string, TemplateSubvertical>>

type Occupation = Subvertical['occupations'][number]

const categoriesOf = ({categories}: Occupation): ProfileCategory[] =>
  Object.entries(categories ?? {}).map(([categoryId, categoryLabel]) => ({categoryId, categoryLabel}))

/** Adds a profile's item to the categories of its occupation. Undefined if the item belongs to another occupation. */
function withItem(occupation: Occupation, item: ProfileCategory, before: readonly ProfileCategory[] = []) {
  const all = categoriesOf(occupation)
  if (occupation.occupation === item.categoryId) return all
  const isItem = ({categoryId}: ProfileCategory) => categoryId === item.categoryId
  if (!all.some(isItem)) return undefined
  return before.some(isItem) ? before : [...before, item]
}

/** Builds the part of the service tree that the pro's profiles cover. */
export function categoryTreeOf(
  taxonomy: readonly Subvertical[],
  profileCategories: readonly ProfileCategory[],
): TemplateCategoryTree {
  const tree: Record<string, {label: string; occupations: Record<string, TemplateOccupation>}> = {}
  for (const item of profileCategories) {
    for (const {subVertical, label, occupations} of taxonomy) {
      for (const occupation of occupations) {
        const code = occupation.occupation
        const categories = withItem(occupation, item, tree[subVertical]?.occupations[code]?.categories)
        if (!categories) continue
        const branch = (tree[subVertical] ??= {label, occupations: {}})
        branch.occupations[code] = {label: occupation.label, categories}
      }
    }
  }
  return tree
}
