import {hongKongDistricts, taiwanAreas} from '../../src/intl/districts/data'
import {subverticals as english} from '../../src/intl/taxonomy/data/en'
import {subverticals as hongKong} from '../../src/intl/taxonomy/data/zh-hk'
import {subverticals as taiwan} from '../../src/intl/taxonomy/data/zh-tw'
import {isChinese, ok} from '../kit'
import type {Call, Routes} from '../kit'

interface Region {
  /** Id of the choice "the whole region" in the table of districts. */
  code: number
  heading: [chinese: string, english: string]
  /** Ids of its districts, whose sub-areas are the choices. */
  districts: number[]
}
const regions: Region[] = [
  {code: 51, heading: ['香港', 'Hong Kong'], districts: [1, 2, 3, 4]},
  {code: 52, heading: ['九龍', 'Kowloon'], districts: [5, 6, 7, 8, 9]},
  {code: 53, heading: ['新界', 'New Territories'], districts: [10, 11, 12, 13, 14, 15, 16, 17, 18]},
]

/** Areas numbered like another district's: Ma Wan, Kwai Fong, and a duplicate Tsing Yi, which is not offered (0). */
const districtOverrides: Record<number, number> = {708: 16, 709: 11, 710: 0}

const areasOf = (district: number): number[] =>
  Object.keys(hongKongDistricts)
    .map(Number)
    .filter(id => id > 100 && id < 10_000 && (districtOverrides[id] ?? Math.floor(id / 100)) === district)

const nameIn = (call: Call, names: readonly [string, string]): string => names[isChinese(call.locale) ? 0 : 1]

const hongKongRegions = (call: Call) =>
  Object.fromEntries(
    regions.map(({code, heading, districts}) => [
      nameIn(call, heading),
      {
        regionCode: code,
        regionLabel: nameIn(call, hongKongDistricts[code] ?? heading),
        districts: districts
          .flatMap(areasOf)
          .map(id => ({value: id, label: nameIn(call, hongKongDistricts[id] ?? ['', ''])})),
      },
    ]),
  )

const taiwanRegions = () =>
  Object.fromEntries(
    taiwanAreas.map(({id, name, firstId, subAreas}) => [
      name,
      {
        regionCode: id,
        regionLabel: `全${name}`,
        districts: subAreas.split(' ').map((label, index) => ({value: firstId + index, label})),
      },
    ]),
  )

/** Icon and colour of each group of categories in menus. */
const menuStyles: Record<string, [icon: string, colour: string]> = {
  Education: ['book', '#944549'],
  Music: ['music', '#8E44AD'],
  hobbies: ['palette', '#D35400'],
  'Home Improvement': ['wrench', '#16A085'],
  'Household Chores': ['home', '#FF5C6C'],
  Beauty: ['flower', '#FF5C6C'],
  'Design & Development': ['computer', '#2C7A7B'],
  Pets: ['paw', '#A46839'],
  'Photography & Videography': ['camera', '#4A5A8C'],
  'Health & Fitness': ['heart', '#FAAC3E'],
  'Business Services': ['briefcase', '#34495E'],
  'Event & Entertainment': ['balloon', '#3498DB'],
  sports: ['dumbbell', '#DBC574'],
  Lifestyle: ['cup', '#A1D66A'],
  'Personal Enhancement': ['star', '#C0872B'],
  'Administration & Office Support': ['clipboard', '#5D7A99'],
  Others: ['grid', '#7F8C8D'],
}

export const categoryTree = (call: Call) => {
  const {categoryLabels} = call.world.data.reference
  const tree = call.locale === 'zh-tw' ? taiwan : isChinese(call.locale) ? hongKong : english
  return tree.map(({subVertical, label, occupations}) => {
    const [icon, iconEnableColor] = menuStyles[subVertical] ?? ['grid', '#7F8C8D']
    return {
      subVertical,
      label: categoryLabels[subVertical] ?? label,
      labels: {},
      friendlyId: subVertical.toLowerCase().replace(/[^a-z]+/g, '-'),
      iconUrl: `/pictures/icon/${icon}.svg`,
      iconEnableColor,
      occupations: occupations.map(({occupation, ...named}) => ({
        occupation,
        label: categoryLabels[occupation] ?? named.label,
        categories: Object.fromEntries(
          Object.entries(named.categories).map(([code, name]) => [code, categoryLabels[code] ?? name]),
        ),
      })),
    }
  })
}

export const referenceRoutes: Routes = {
  'GET /api/countrylist': call => ok(call.world.data.reference.countries),

  'GET /api/district': call => ok(call.locale === 'zh-tw' ? taiwanRegions() : hongKongRegions(call)),

  'GET /district-options': () =>
    ok(
      regions.map(({code, districts}) => ({
        value: code,
        children: districts.map(district => {
          const [label, labelEN] = hongKongDistricts[district] ?? ['', '']
          return {label, labelEN, children: areasOf(district).map(id => ({id}))}
        }),
      })),
    ),

  'GET /api/category/subverticals/version': call => ok(call.world.data.reference.categoriesVersion),
  'GET /api/category/subverticals': call => ok(categoryTree(call)),
}
