import {storedDescriptionOf} from '../description/format'
import {mapSavedDistrictValues} from '../form/districts/districtValues'
import {isChanged} from '../changes'
import type {ProfileFormValues} from '../formValues'
import type {SupplierProfile, TravelType} from '../requests'

export type WizardStep = 'category' | 'basic-info' | 'supplementary-info'

const fieldsOfStep = {
  category: [],
  'basic-info': ['profileName', 'description', 'serviceDetail', 'address', 'openYear'],
  'supplementary-info': ['openTime', 'profileLicenses', 'fbUrl', 'website', 'instagramUrl', 'linkedinUrl'],
} as const satisfies Record<WizardStep, readonly (keyof ProfileFormValues)[]>

type ContentField = (typeof fieldsOfStep)[WizardStep][number]

const isSet = (value: unknown) => value !== undefined && value !== null && value !== ''

interface DraftSources {
  /** The profile as last fetched. */
  stored: Partial<SupplierProfile>
  /** The form's initial values from that fetch. */
  start: ProfileFormValues
  userLogo?: string
}

/** The districts in a form, and the travel types that follow from its values. */
function serviceAreaOf(values: ProfileFormValues, {start, stored: {travelTypes = []}}: DraftSources) {
  // A field that had a value at the start and has none now was cleared. Without either, the stored districts stay.
  const isInForm = (name: 'districts' | 'serviceDistricts') => values[name] || start[name]
  const districtFields = {
    ...(isInForm('districts') && {districts: mapSavedDistrictValues(values.districts)}),
    ...(isInForm('serviceDistricts') && {serviceDistricts: mapSavedDistrictValues(values.serviceDistricts)}),
  }
  const offers = (type: TravelType, ids: number[] | undefined) => (ids ? ids.length > 0 : travelTypes.includes(type))
  const offered: [TravelType, boolean][] = [
    ['TOPROVIDER', offers('TOPROVIDER', districtFields.districts)],
    ['TOCUSTOMER', offers('TOCUSTOMER', districtFields.serviceDistricts)],
    ['REMOTE', values.remote === true],
  ]
  return {districtFields, travelTypes: offered.filter(([, isOffered]) => isOffered).map(([type]) => type)}
}

/**
 * What a wizard step saves: its own fields, and changes from other steps, which the form loses when it is reset after
 * the save. The back end applies only the fields named in `fields`, and clears those without a value.
 */
export function draftDataOf(
  step: WizardStep,
  values: ProfileFormValues,
  sources: DraftSources,
): Record<string, unknown> {
  const {stored, start, userLogo} = sources
  const {categories, districts: _districts, serviceDistricts: _serviceDistricts, promotionPlanForm, ...rest} = values
  const data: Record<string, unknown> = {...rest, status: 'DRAFT', ...(categories && {categories: [categories]})}
  const mustSave = (name: ContentField) => {
    // An introduction written elsewhere may contain more than the editor supports, so it is sent only if changed.
    if (name === 'description') return isChanged(name, values, start)
    const isOfThisStep = fieldsOfStep[step].some(field => field === name)
    return isOfThisStep
      ? isSet(values[name]) || isSet(stored[name])
      : (isSet(values[name]) || isSet(start[name])) && values[name] !== start[name]
  }
  const fields: string[] = Object.values(fieldsOfStep).flat().filter(mustSave)

  if (fields.includes('description')) {
    data.description = storedDescriptionOf(values.description)
    data.descriptionFormat = 'JSON'
  } else {
    delete data.description
  }
  if (step === 'category') fields.push('categories')
  if (step === 'basic-info' && userLogo && !values.logoUrl) {
    data.logoUrl = userLogo
    fields.push('logoUrl')
  }
  if (step === 'supplementary-info' || promotionPlanForm?.values !== start.promotionPlanForm?.values) {
    data.promotionPlan = promotionPlanForm?.values ?? []
    fields.push('promotionPlan')
  }

  const {districtFields, travelTypes} = serviceAreaOf(values, sources)
  Object.assign(data, districtFields)
  fields.push(...Object.keys(districtFields))
  if (values.remote || stored.travelTypes?.includes('REMOTE')) fields.push('remote')
  if (travelTypes.length || stored.travelTypes?.length) {
    data.travelTypes = travelTypes
    fields.push('travelTypes')
  }
  return {...data, fields}
}
