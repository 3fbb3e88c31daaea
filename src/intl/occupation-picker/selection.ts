import type {Subvertical} from '../taxonomy/types'

/** What can be selected together. The functions below contain the rules. */
export type Policy = 'fixedOccupation' | 'singleOccupation' | 'wholeOccupations' | 'anything'

export interface Selection {
  /** Category codes, in the order in which they were chosen. */
  categories: readonly string[]
  /** The one occupation they belong to; empty if there is none, or if several can be mixed. */
  occupation: string
  /** Only where whole occupations are chosen. */
  occupations: readonly string[]
}

export type Refusal = 'noNewOccupation' | 'noRemoveOccupation' | 'minCategories' | 'maxOccupation'

export interface Change {
  selection: Selection
  /**
   * Passed to the caller: the selected categories, and the occupation that was changed. Where only one occupation can
   * be selected, checking it as a whole reports no categories.
   */
  report: [categories: readonly string[], occupation: string]
}

type CodesByOccupation = Readonly<Record<string, readonly string[]>>

/** The category codes of each occupation. If an occupation is in the tree twice, the later entry counts. */
export const listCodes = (subverticals: readonly Subvertical[]): CodesByOccupation =>
  Object.fromEntries(
    subverticals.flatMap(({occupations}) =>
      occupations.map(({occupation, categories}) => [occupation, Object.keys(categories)]),
    ),
  )

const without = (all: readonly string[], removed: readonly string[]) => all.filter(item => !removed.includes(item))
const union = (all: readonly string[], more: readonly string[]) => [...all, ...without(more, all)]

const change = (selection: Selection, occupation: string, reported = selection.categories): Change => ({
  selection,
  report: [reported, occupation],
})

export function checkCategory(policy: Policy, now: Selection, code: string, occupation: string): Change | Refusal {
  const isOtherOccupation = now.occupation !== '' && now.occupation !== occupation
  if (policy === 'fixedOccupation' && isOtherOccupation) return 'noNewOccupation'
  const replacesOthers = policy === 'singleOccupation' && isOtherOccupation
  const categories = replacesOthers ? [code] : [...now.categories, code]
  const canMixOccupations = policy === 'wholeOccupations' || policy === 'anything'
  return change({...now, categories, occupation: canMixOccupations ? now.occupation : occupation}, occupation)
}

export function uncheckCategory(policy: Policy, now: Selection, code: string, occupation: string): Change | Refusal {
  const categories = without(now.categories, [code])
  if (categories.length === 0 && policy === 'fixedOccupation') return 'minCategories'
  if (categories.length === 0 && policy === 'singleOccupation') return change({...now, categories, occupation: ''}, '')
  return change({...now, categories}, occupation)
}

export function checkOccupation(
  policy: Policy,
  now: Selection,
  codes: readonly string[],
  occupation: string,
  maxOccupations = 0,
): Change | Refusal {
  switch (policy) {
    case 'fixedOccupation':
      if (now.occupation !== '' && now.occupation !== occupation) return 'noNewOccupation'
      return change({...now, categories: codes, occupation}, occupation, [])
    case 'singleOccupation':
      return change({...now, categories: codes, occupation}, occupation, [])
    case 'wholeOccupations': {
      const occupations = union(now.occupations, [occupation])
      if (maxOccupations > 0 && occupations.length > maxOccupations) return 'maxOccupation'
      return change({...now, categories: union(now.categories, codes), occupations}, occupation)
    }
    case 'anything':
      return change({...now, categories: union(now.categories, codes)}, occupation)
  }
}

export function uncheckOccupation(
  policy: Policy,
  now: Selection,
  codes: readonly string[],
  occupation: string,
  codesByOccupation: CodesByOccupation,
): Change | Refusal {
  const categories = without(now.categories, codes)
  switch (policy) {
    case 'fixedOccupation':
      return 'noRemoveOccupation'
    case 'singleOccupation':
      return change({...now, categories: [], occupation: ''}, '')
    case 'wholeOccupations': {
      const occupations = without(now.occupations, [occupation])
      // Categories that another selected occupation shares with the removed one stay selected.
      const withShared = occupations.reduce((all, id) => union(all, codesByOccupation[id] ?? []), categories)
      return change({...now, categories: withShared, occupations}, occupation)
    }
    case 'anything':
      return change({...now, categories}, occupation)
  }
}
