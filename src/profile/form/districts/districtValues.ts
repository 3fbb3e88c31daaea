import type {DistrictRegion} from '@/intl'
import type {DistrictFormValue} from '../../formValues'

/** All regions by code, with names in the app's language. */
export type Regions = Readonly<Record<number, DistrictRegion>>

/** Key of a region's chosen districts in the form value. */
export const cityKey = (regionCode: number) => `city${regionCode}`

const listsOf = (value: DistrictFormValue | null | undefined) =>
  Object.entries(value ?? {}).filter(([, list]) => Array.isArray(list))

/** The chosen districts as the back end stores them: one list of district ids and codes of whole regions. */
export const mapSavedDistrictValues = (value: DistrictFormValue | null | undefined): number[] => [
  ...new Set(listsOf(value).flatMap(([, list]) => list)),
]

/** Counts the chosen districts. A whole region counts as all of its districts. */
export const countTotalDistricts = (value: DistrictFormValue | null | undefined, regions: Regions): number =>
  listsOf(value).reduce((total, [key, list]) => {
    const regionCode = Number(key.replace('city', ''))
    const all = list.includes(regionCode) ? regions[regionCode]?.districts : undefined
    return total + (all ?? list).length
  }, 0)

export function mapSavedDistrictLabels(regions: Regions, saved: readonly number[]): string[] {
  const all = Object.values(regions)
  return saved.flatMap(id => {
    const label =
      all.find(({regionCode}) => regionCode === id)?.regionLabel ??
      all.flatMap(({districts}) => districts ?? []).find(({value}) => value === id)?.label
    return label === undefined ? [] : [label]
  })
}

export function compareSavedDistrictValueChanged(
  one?: DistrictFormValue | null,
  other?: DistrictFormValue | null,
): boolean {
  const [first, second] = [one, other].map(value => mapSavedDistrictValues(value).sort((a, b) => a - b))
  return String(first) !== String(second)
}

const idsOf = (region: DistrictRegion) => region.districts.map(({value}) => value)

/** Selects or deselects a district. Once all are selected, the region's own code takes their place. */
export function toggleDistrict(region: DistrictRegion, chosen: readonly number[], id: number): number[] {
  const list = chosen.includes(region.regionCode) ? idsOf(region) : chosen
  const next = list.includes(id) ? list.filter(chosenId => chosenId !== id) : [...list, id]
  return next.length === region.districts.length ? [region.regionCode] : next
}

export const toggleRegion = ({regionCode}: DistrictRegion, chosen: readonly number[]): number[] =>
  chosen.includes(regionCode) ? [] : [regionCode]

export interface FoundDistrict {
  value: number
  label: string
  region: DistrictRegion
}

export function searchDistricts(regions: Regions, text: string): FoundDistrict[] {
  const searched = text.trim().toLowerCase()
  return Object.values(regions).flatMap(region =>
    region.districts
      .filter(({label}) => label.toLowerCase().includes(searched))
      .map(({value, label}) => ({value, label, region})),
  )
}
