import type {LocaleId} from '../types'
import {allTaiwan, hongKongDistricts, taiwanAreas} from './data'

type Names = Map<number, string>

let chineseNames: Names | undefined
let englishNames: Names | undefined

function listChineseNames(): Names {
  const names: Names = new Map([[allTaiwan.id, allTaiwan.chinese]])
  for (const [id, [chinese]] of Object.entries(hongKongDistricts)) names.set(Number(id), chinese)
  for (const {id, name, firstId, subAreas} of taiwanAreas) {
    names.set(id, name)
    subAreas.split(' ').forEach((subArea, i) => names.set(firstId + i, subArea))
  }
  return names
}

function listEnglishNames(): Names {
  const names: Names = new Map([[allTaiwan.id, allTaiwan.english]])
  for (const [id, [, english]] of Object.entries(hongKongDistricts)) names.set(Number(id), english)
  return names
}

const namesFor = (locale: LocaleId) => locale.startsWith('zh')
  ? chineseNames ??= listChineseNames()
  : englishNames ??= listEnglishNames()

/** The districts' names joined by ", "; those that the language has no name for are left out. */
export function getDistrictById(locale: LocaleId, ids: number | readonly number[]): string {
  const names = namesFor(locale)
  return [ids].flat().map(id => names.get(id)).filter(Boolean).join(', ')
}
