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
/** What a template can be meant for, by the codes of sub-verticals and occupations, in the order of the profiles. */
export type TemplateCategoryTree = Readonly<Record<string, TemplateSubvertical>>

type Occupation = Subvertical['occupations'][number]

const categoriesOf = ({categories}: Occupation): ProfileCategory[] =>
  Object.entries(categories ?? {}).map(([categoryId, categoryLabel]) => ({categoryId, categoryLabel}))

/** What an occupation offers with a profile's item added; nothing when the item is not its own. */
function offerOf(occupation: Occupation, item: ProfileCategory, before: readonly ProfileCategory[] = []) {
  const all = categoriesOf(occupation)
  if (occupation.occupation === item.categoryId) return all
  const isItem = ({categoryId}: ProfileCategory) => categoryId === item.categoryId
  if (!all.some(isItem)) return undefined
  return before.some(isItem) ? before : [...before, item]
}

/** Places the categories of the pro's profiles in the tree of all services. */
export function categoryTreeOf(
  taxonomy: readonly Subvertical[],
  profileCategories: readonly ProfileCategory[],
): TemplateCategoryTree {
  const tree: Record<string, {label: string; occupations: Record<string, TemplateOccupation>}> = {}
  for (const item of profileCategories) {
    for (const {subVertical, label, occupations} of taxonomy) {
      for (const occupation of occupations) {
        const code = occupation.occupation
        const categories = offerOf(occupation, item, tree[subVertical]?.occupations[code]?.categories)
        if (!categories) continue
        const branch = (tree[subVertical] ??= {label, occupations: {}})
        branch.occupations[code] = {label: occupation.label, categories}
      }
    }
  }
  return tree
}
