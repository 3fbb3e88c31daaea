import type {LocaleId} from '../types'
import {allTaiwan, hongKongDistricts, taiwanAreas} from './data'

type Names = Array<[id: number, name: string]>

const namesOfHongKong = (language: 0 | 1): Names =>
  Object.entries(hongKongDistricts).map(([id, names]) => [Number(id), names[language]])

const namesOfTaiwan = taiwanAreas.flatMap(({id, name, firstId, subAreas}): Names => [
  [id, name],
  ...subAreas.split(' ').map((subArea, i): [number, string] => [firstId + i, subArea]),
])

/** By district id. Places in Taiwan have no English names. */
export const districtNameTable = {
  'zh-Hant-HK': new Map([...namesOfHongKong(0), [allTaiwan.id, allTaiwan.chinese], ...namesOfTaiwan]),
  en: new Map([...namesOfHongKong(1), [allTaiwan.id, allTaiwan.english]]),
}

/** The districts' names, joined by ", ". Districts without a name in this language are left out. */
export function getDistrictById(locale: LocaleId, ids: number | readonly number[]): string {
  const names = districtNameTable[locale.startsWith('zh') ? 'zh-Hant-HK' : 'en']
  return [ids]
    .flat()
    .map(id => names.get(id))
    .filter(Boolean)
    .join(', ')
}
