import type {TemplateCategoryTree} from '../categoryTree'

/** The branch that is expanded when the category picker opens: the one with the first chosen category. */
export function initialBranchOf(tree: TemplateCategoryTree, code: string | undefined) {
  for (const [subvertical, {occupations}] of Object.entries(tree)) {
    const holders = Object.entries(occupations).filter(([, {categories}]) =>
      categories.some(({categoryId}) => categoryId === code),
    )
    const occupation = holders.at(-1)?.[0]
    if (occupation !== undefined) return {subvertical, occupation}
  }
  return undefined
}
