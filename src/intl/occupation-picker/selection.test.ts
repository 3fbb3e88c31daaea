import {subverticals} from '../taxonomy/data/zh-hk'
import {
  type Change,
  type Selection,
  checkCategory,
  checkOccupation,
  listCodes,
  uncheckCategory,
  uncheckOccupation,
} from './selection'

const codes = listCodes(subverticals)
const codesOf = (occupation: string) => codes[occupation] ?? []
const nothing: Selection = {categories: [], occupation: '', occupations: []}
const changed = (outcome: Change | string) => {
  if (typeof outcome === 'string') throw new Error(`Refused: ${outcome}`)
  return outcome
}

test('a fixed occupation keeps at least one category and excludes all other occupations', () => {
  const now = {...nothing, categories: ['LAMA'], occupation: 'O_ACA'}
  expect(uncheckCategory('fixedOccupation', now, 'LAMA', 'O_ACA')).toBe('minCategories')
  expect(checkCategory('fixedOccupation', now, 'LLJA', 'O_LAN')).toBe('noNewOccupation')
  expect(uncheckOccupation('fixedOccupation', now, codesOf('O_ACA'), 'O_ACA', codes)).toBe('noRemoveOccupation')
  const {selection, report} = changed(checkOccupation('fixedOccupation', now, codesOf('O_ACA'), 'O_ACA'))
  expect(selection.categories).toHaveLength(24)
  expect(report).toEqual([[], 'O_ACA'])
})

test('if only one occupation is allowed, selecting another replaces the first', () => {
  const now = {...nothing, categories: ['LAMA', 'LACH'], occupation: 'O_ACA'}
  const {selection, report} = changed(checkCategory('singleOccupation', now, 'LLJA', 'O_LAN'))
  expect(selection).toMatchObject({categories: ['LLJA'], occupation: 'O_LAN'})
  expect(report).toEqual([['LLJA'], 'O_LAN'])
  expect(changed(uncheckCategory('singleOccupation', selection, 'LLJA', 'O_LAN')).report).toEqual([[], ''])
})

test('a category shared by two selected occupations stays when one of them is deselected', () => {
  const pick = (now: Selection, id: string) =>
    changed(checkOccupation('wholeOccupations', now, codesOf(id), id, 10)).selection
  const both = pick(pick(nothing, 'O_OMR'), 'O_ORE')
  expect(both.categories.filter(code => code === 'BOCL')).toHaveLength(1)
  const {selection} = changed(uncheckOccupation('wholeOccupations', both, codesOf('O_OMR'), 'O_OMR', codes))
  expect(selection.occupations).toEqual(['O_ORE'])
  expect([...selection.categories].sort()).toEqual([...codesOf('O_ORE')].sort())
})

test('an occupation above the maximum is refused until another is deselected', () => {
  const ten = {...nothing, occupations: Object.keys(codes).slice(0, 10)}
  expect(checkOccupation('wholeOccupations', ten, codesOf('O_TRA'), 'O_TRA', 10)).toBe('maxOccupation')
  const nine = changed(uncheckOccupation('wholeOccupations', ten, codesOf('O_ACA'), 'O_ACA', codes)).selection
  expect(
    changed(checkOccupation('wholeOccupations', nine, codesOf('O_TRA'), 'O_TRA', 10)).selection.occupations,
  ).toHaveLength(10)
})
