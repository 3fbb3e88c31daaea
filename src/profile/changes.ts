import type {FormApi} from 'final-form'
import {useRef} from 'react'
import {storedDescriptionOf, wordingOf} from './description/format'
import {compareSavedDistrictValueChanged, mapSavedDistrictValues} from './form/districts/districtValues'
import {isEmpty} from './formValues'
import type {ProfileFormValues} from './formValues'

type Field = keyof ProfileFormValues

/** A field as the back end keeps it. */
function savedValueOf(field: Field, values: ProfileFormValues): unknown {
  switch (field) {
    case 'description':
      return storedDescriptionOf(values.description)
    case 'districts':
    case 'serviceDistricts':
      return mapSavedDistrictValues(values[field])
    case 'promotionPlanForm':
      return values.promotionPlanForm?.values
    default:
      return values[field]
  }
}

/** Nothing, an empty text or list, and a switch that is off are the same; so are a year and its digits. */
function textOf(value: unknown): string {
  if (isEmpty(value)) return ''
  if (typeof value !== 'object') return String(value)
  if (Array.isArray(value)) return JSON.stringify(value.map(textOf).filter(Boolean))
  return JSON.stringify(
    Object.entries(value as object)
      .map(([name, part]) => [name, textOf(part)])
      .filter(([, text]) => text)
      .sort(),
  )
}

/** Whether a field says something else than at the start. */
export function isChanged(field: Field, values: ProfileFormValues, start: ProfileFormValues): boolean {
  switch (field) {
    case 'description':
      return wordingOf(values.description) !== wordingOf(start.description)
    case 'districts':
    case 'serviceDistricts':
      return compareSavedDistrictValueChanged(values[field], start[field])
    default:
      return textOf(savedValueOf(field, values)) !== textOf(savedValueOf(field, start))
  }
}

export const changedFields = (values: ProfileFormValues, start: ProfileFormValues) =>
  (Object.keys({...start, ...values}) as Field[]).filter(field => isChanged(field, values, start))

export function hasChanges(form: FormApi<ProfileFormValues>): boolean {
  const {values, initialValues = {}} = form.getState()
  return changedFields(values, initialValues).length > 0
}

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
