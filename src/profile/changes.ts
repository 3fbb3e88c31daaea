import {useRef} from 'react'
import {storedDescriptionOf} from '../description/format'
import {compareSavedDistrictValueChanged, mapSavedDistrictValues} from '../form/districts/districtValues'
import type {ProfileFormValues} from '../formValues'

type Field = keyof ProfileFormValues

/** A field as the back end keeps it. */
function savedValueOf(field: Field, values: ProfileFormValues): unknown {
  switch (field) {
    case 'description':
      return storedDescriptionOf(values.description)
    case 'districts':
    case 'serviceDistricts':
      return mapSavedDistrictValues(values[field])
    default:
      return values[field]
  }
}

/** Nothing, an empty text or list, and a switch that is off are the same; so are a year and its digits. */
const textOf = (value: unknown) => JSON.stringify([value || ''].flat().map(String).filter(Boolean))

const isChanged = (field: Field, values: ProfileFormValues, start: ProfileFormValues) =>
  field === 'districts' || field === 'serviceDistricts'
    ? compareSavedDistrictValueChanged(values[field], start[field])
    : textOf(savedValueOf(field, values)) !== textOf(savedValueOf(field, start))

/** Whether any of these fields says something else than at the start. */
export const hasChanges = (fields: readonly Field[], values: ProfileFormValues, start: ProfileFormValues) =>
  fields.some(field => isChanged(field, values, start))

/**
 * What a save sends of a form: only what was changed, so that it takes nothing else with it. What an earlier try has sent
 * goes along: it may have arrived without an answer, and be typed back by now.
 */
export function useChanges(fields: readonly Field[]) {
  const sent = useRef<{start?: ProfileFormValues; fields: Set<Field>}>({fields: new Set()})
  return (values: ProfileFormValues, start: ProfileFormValues) => {
    if (sent.current.start !== start) sent.current = {start, fields: new Set()}
    const changed = fields.filter(field => sent.current.fields.has(field) || isChanged(field, values, start))
    sent.current.fields = new Set(changed)
    return {
      fields: changed as string[],
      ...Object.fromEntries(changed.map(field => [field, savedValueOf(field, values)])),
      ...(changed.includes('description') && {descriptionFormat: 'JSON'}),
    }
  }
}
