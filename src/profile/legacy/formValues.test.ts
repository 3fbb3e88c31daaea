import {
  checkSectionValid,
  compareCategoryChanged,
  convertCategoryValue,
  convertDistrictValues,
  getOccupationDisableStatus,
  getSelectedSubVertical,
  getValidOccupationIds,
} from './formValues'

const tutoring = {Education: {O_ACA: ['LAMA'], O_LAN: ['LLJA', 'LLRU'], O_ART: []}}

test('a map of categories and a single code both become a flat list, compared in any order', () => {
  expect(convertCategoryValue(tutoring)).toEqual(['LAMA', 'LLJA', 'LLRU'])
  expect(convertCategoryValue('LAMA')).toEqual(['LAMA'])
  expect([undefined, null, ''].map(convertCategoryValue)).toEqual([[], [], []])
  expect(compareCategoryChanged(tutoring, {Education: {O_LAN: ['LLRU', 'LLJA'], O_ACA: ['LAMA']}})).toBe(false)
  expect(compareCategoryChanged('LAMA', 'LLJA')).toBe(true)
})

test('a selected category leads to its sub-vertical, and occupations without any are left out', () => {
  expect(getSelectedSubVertical(tutoring, 'LLJA')).toEqual({
    subverticalId: 'Education',
    occupations: tutoring.Education,
    totalCategories: 3,
  })
  expect(getSelectedSubVertical(tutoring, 'XXXX')).toBeUndefined()
  expect(getValidOccupationIds(tutoring)).toEqual(['O_ACA', 'O_LAN'])
  expect(getValidOccupationIds(undefined)).toBeUndefined()
})

test.each([
  ['enabled while nothing is selected', undefined, 'O_ACA', false, false],
  ['disabled if the profile is no longer a draft', undefined, 'O_ACA', true, true],
  ['enabled if the profile already has it', {Education: {O_ACA: []}}, 'O_ACA', false, false],
  ['disabled if the profile has another one', {Education: {O_ACA: []}}, 'O_LAN', false, true],
] as const)('an occupation is %s', (_, value, occupation, isLocked, isClosed) => {
  expect(getOccupationDisableStatus(value, 'Education', occupation, isLocked)).toBe(isClosed)
})

test.each([
  ['description', {description: 'x'.repeat(19)}, false],
  ['description', {description: 'x'.repeat(20)}, true],
  ['travel-type', {remote: true}, true],
  ['travel-type', {address: '中環'}, false],
  ['basic-info', {profileName: 'A', logoUrl: 'l', openYear: 2010, employeeCounts: 0}, false],
] as const)('the section %s counts as complete with %j: %s', (section, values, isFilled) => {
  expect(checkSectionValid(values, section)).toBe(isFilled)
})

test('regions from the back end are keyed by their code', () => {
  const districts = [{value: 601, label: '油麻地'}]
  expect(convertDistrictValues({九龍: {regionLabel: '全九龍', regionCode: 52, districts}})).toEqual({
    52: {cityLabel: '九龍', regionLabel: '全九龍', regionCode: 52, districts},
  })
})
