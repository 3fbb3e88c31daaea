import type {Subvertical} from '@/intl'
import {categoryTreeOf} from './categoryTree'
import {initialBranchOf} from './form/initialBranch'

const taxonomy: Subvertical[] = [
  {
    subVertical: 'Education',
    label: '進修',
    occupations: [
      {occupation: 'O_ACA', label: '補習', categories: {LAMA: '數學', LAEN: '英文'}},
      {occupation: 'O_LAN', label: '語言', categories: {LAEN: '英文', LLJA: '日文'}},
    ],
  },
  {subVertical: 'Home', label: '家居', occupations: [{occupation: 'O_MOV', label: '搬屋', categories: {HMRE: '搬屋'}}]},
]
const profile = (...codes: string[]) => codes.map(categoryId => ({categoryId, categoryLabel: `我的${categoryId}`}))

/** The tree as text, in the form "branch: occupation(labels)". */
const read = (...codes: string[]) =>
  Object.values(categoryTreeOf(taxonomy, profile(...codes))).map(
    ({label, occupations}) =>
      `${label}: ${Object.values(occupations)
        .map(({label, categories}) => `${label}(${categories.map(({categoryLabel}) => categoryLabel).join()})`)
        .join(' ')}`,
  )

test.each([
  [['O_ACA'], ['進修: 補習(數學,英文)']],
  [
    ['HMRE', 'LAEN'],
    ['家居: 搬屋(我的HMRE)', '進修: 補習(我的LAEN) 語言(我的LAEN)'],
  ],
  // A whole occupation replaces those of its categories that were added before, and later ones add nothing.
  [['LAMA', 'O_ACA', 'LAMA'], ['進修: 補習(數學,英文)']],
  [['XXXX', 'toString'], []],
  [[], []],
])('profiles with the categories %j offer the tree %j', (codes, branches) => {
  expect(read(...codes)).toEqual(branches)
})

test('the category picker expands the last occupation that contains the chosen category', () => {
  const tree = categoryTreeOf(taxonomy, profile('HMRE', 'LAEN'))
  expect(initialBranchOf(tree, 'LAEN')).toEqual({subvertical: 'Education', occupation: 'O_LAN'})
  expect(initialBranchOf(tree, undefined)).toBeUndefined()
})
