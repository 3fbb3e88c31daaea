import {
  compareSavedDistrictValueChanged,
  countTotalDistricts,
  mapSavedDistrictLabels,
  mapSavedDistrictValues,
  searchDistricts,
  toggleDistrict,
  toggleRegion,
} from './districtValues'

const island = {
  cityLabel: '香港島',
  regionLabel: '全香港',
  regionCode: 51,
  districtsWithRegion: [],
  districts: [
    {value: 101, label: '中西區'},
    {value: 102, label: '灣仔'},
    {value: 104, label: '中環'},
  ],
}
const kowloon = {
  cityLabel: '九龍',
  regionLabel: '全九龍',
  regionCode: 52,
  districtsWithRegion: [],
  districts: [
    {value: 601, label: '油麻地'},
    {value: 602, label: '黃大仙'},
  ],
}
const regions = {51: island, 52: kowloon}

test('selected districts are saved as one list without duplicates', () => {
  expect(mapSavedDistrictValues({city52: [601, 602], city51: [51, 601], city53: []})).toEqual([601, 602, 51])
  expect(mapSavedDistrictValues(undefined)).toEqual([])
})

test('a whole region counts as all its districts, but is shown by its own name', () => {
  expect(countTotalDistricts({city51: [51], city52: [601]}, regions)).toBe(4)
  expect(countTotalDistricts(undefined, regions)).toBe(0)
  // Without the region table, a whole region counts as one.
  expect(countTotalDistricts({city51: [51]}, {})).toBe(1)
  expect(mapSavedDistrictLabels(regions, [51, 9999, 101])).toEqual(['全香港', '中西區'])
})

test.each([
  [{city51: [101, 102]}, {city51: [102, 101]}, false],
  [{city51: [51]}, {city51: [101, 102, 104]}, true],
  [undefined, {city51: []}, false],
  [{city51: [101]}, {city51: [102]}, true],
])('the selections %j and %j differ: %s', (one, other, differ) => {
  expect(compareSavedDistrictValueChanged(one, other)).toBe(differ)
})

test('selecting the last district selects the whole region; deselecting one keeps the others', () => {
  const chosen = [101, 102, 104].reduce((list: number[], id) => toggleDistrict(island, list, id), [])
  expect(chosen).toEqual([51])
  expect(toggleDistrict(island, chosen, 102)).toEqual([101, 104])
  expect(toggleDistrict(island, [101, 104], 101)).toEqual([104])
  expect(toggleRegion(island, [101])).toEqual([51])
  expect(toggleRegion(island, [51])).toEqual([])
})

test('a search finds every district whose name contains the text, ignoring case and outer spaces', () => {
  expect(searchDistricts(regions, '中').map(({value}) => value)).toEqual([101, 104])
  expect(searchDistricts(regions, 'abc')).toEqual([])
  const english = {
    51: {
      ...island,
      districts: [
        {value: 101, label: 'Central & Western'},
        {value: 102, label: 'Wan Chai'},
      ],
    },
  }
  for (const text of ['central', 'Central ', ' WESTERN']) {
    expect(searchDistricts(english, text).map(({value}) => value)).toEqual([101])
  }
})
