import type {FormApi} from 'final-form'
import {useRef} from 'react'
import {storedDescriptionOf, wordingOf} from './description/format'
import {compareSavedDistrictValueChanged, mapSavedDistrictValues} from './form/districts/districtValues'
import {isEmpty} from './formValues'
import type {ProfileFormValues} from './formValues'

type Field = keyof ProfileFormValues

/** The value of a field as the back end stores it. */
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

/** A key to compare values by: missing, empty and `false` are all equal, and so are 2015 and "2015". */
function keyOf(value: unknown): string {
  if (isEmpty(value)) return ''
  if (typeof value !== 'object') return String(value)
  if (Array.isArray(value)) return JSON.stringify(value.map(keyOf).filter(Boolean))
  return JSON.stringify(
    Object.entries(value as object)
      .map(([name, part]) => [name, keyOf(part)])
      .filter(([, key]) => key)
      .sort(),
  )
}

/** Whether a field differs from its initial value. The same content in another representation counts as unchanged. */
export function isChanged(field: Field, values: ProfileFormValues, start: ProfileFormValues): boolean {
  switch (field) {
    case 'description':
      return wordingOf(values.description) !== wordingOf(start.description)
    case 'districts':
    case 'serviceDistricts':
      return compareSavedDistrictValueChanged(values[field], start[field])
    default:
      return keyOf(savedValueOf(field, values)) !== keyOf(savedValueOf(field, start))
  }
}

export const changedFields = (values: ProfileFormValues, start: ProfileFormValues) =>
  (Object.keys({...start, ...values}) as Field[]).filter(field => isChanged(field, values, start))

export function hasChanges(form: FormApi<ProfileFormValues>): boolean {
  const {values, initialValues = {}} = form.getState()
  return changedFields(values, initialValues).length > 0
}

/**
 * Selects what a save sends: only the changed fields, so that nothing else is overwritten. A retry also sends the
 * fields of the previous attempts: they may have been stored although no reply came, and the pro may have changed them
 * back since. The back end applies only what the result's `fields` names.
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
