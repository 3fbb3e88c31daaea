import type {TemplateCategoryTree} from '../categoryTree'

/** The branch that a picker opens on: where the first chosen category is found. */
export function openingOf(tree: TemplateCategoryTree, code: string | undefined) {
  for (const [subvertical, {occupations}] of Object.entries(tree)) {
    const holders = Object.entries(occupations).filter(([, {categories}]) =>
      categories.some(({categoryId}) => categoryId === code),
    )
    const occupation = holders.at(-1)?.[0]
    if (occupation !== undefined) return {subvertical, occupation}
  }
  return undefined
}
