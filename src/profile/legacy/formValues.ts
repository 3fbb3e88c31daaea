/** Helpers for the forms of older screens. Today only the category search in `saga.ts` uses one of them. */
import type {DistrictRegion, DistrictReply} from '@/intl'
import {mapSavedDistrictValues} from '../form/districts/districtValues'
import type {ProfileFormValues} from '../formValues'

/** Category codes by sub-vertical and occupation. Current profiles hold a single code as a string instead. */
export type OccupationCategoryMap = Record<string, Record<string, readonly string[] | undefined> | undefined>
type CategoryValue = OccupationCategoryMap | string | null | undefined

const mapOf = (value: CategoryValue): OccupationCategoryMap => (typeof value === 'object' && value ? value : {})

export const convertCategoryValue = (value: CategoryValue): string[] =>
  typeof value === 'string'
    ? [value].filter(Boolean)
    : Object.values(mapOf(value)).flatMap(occupations => Object.values(occupations ?? {}).flatMap(codes => codes ?? []))

export const compareCategoryChanged = (one: CategoryValue, other: CategoryValue): boolean => {
  const [first, second] = [one, other].map(value => convertCategoryValue(value).sort())
  return String(first) !== String(second)
}

/** Whether an occupation may not be chosen any more: the profile already serves others, or is no longer a draft. */
export const getOccupationDisableStatus = (
  value: CategoryValue,
  subverticalId: string,
  occupationId: string,
  isLocked = false,
): boolean => (!!value || isLocked) && !mapOf(value)[subverticalId]?.[occupationId]

export function getSelectedSubVertical(value: CategoryValue, code: string) {
  for (const [subverticalId, occupations = {}] of Object.entries(mapOf(value))) {
    const lists = Object.values(occupations).map(codes => codes ?? [])
    if (lists.some(codes => codes.includes(code))) {
      return {subverticalId, occupations, totalCategories: lists.flat().length}
    }
  }
  return undefined
}

export const getValidOccupationIds = (value: CategoryValue): string[] | undefined =>
  value
    ? Object.values(mapOf(value)).flatMap(occupations =>
        Object.entries(occupations ?? {}).flatMap(([id, codes]) => (codes?.length ? [id] : [])),
      )
    : undefined

type ProfileSection = 'category' | 'basic-info' | 'travel-type' | 'description'

const MIN_DESCRIPTION_LENGTH = 20

export function checkSectionValid(values: ProfileFormValues, section: ProfileSection): boolean {
  switch (section) {
    case 'basic-info':
      return !!values.profileName && !!values.logoUrl && !!values.openYear && !!values.employeeCounts
    case 'description':
      return (values.description?.length ?? 0) >= MIN_DESCRIPTION_LENGTH
    case 'travel-type':
      return (
        [values.serviceDistricts, values.districts].some(value => mapSavedDistrictValues(value).length > 0) ||
        values.remote === true ||
        (!!values.address && !!values.openTime)
      )
    default:
      return false
  }
}

/** The back end's districts by region code. */
export const convertDistrictValues = (
  reply: DistrictReply,
): Record<number, Pick<DistrictRegion, 'cityLabel' | 'regionLabel' | 'regionCode' | 'districts'>> =>
  Object.fromEntries(
    Object.entries(reply).map(([cityLabel, {regionLabel, regionCode, districts = []}]) => [
      regionCode,
      {cityLabel, regionLabel, regionCode, districts},
    ]),
  )
