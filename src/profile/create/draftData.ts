import {storedDescriptionOf} from '../description/format'
import {mapSavedDistrictValues} from '../form/districts/districtValues'
import type {ProfileFormValues} from '../formValues'
import type {SupplierProfile, TravelType} from '../requests'

export type WizardStep = 'category' | 'basic-info' | 'supplementary-info'

const fieldsOfStep = {
  category: [],
  'basic-info': ['profileName', 'description', 'serviceDetail', 'address', 'openYear'],
  'supplementary-info': ['openTime', 'profileLicenses', 'fbUrl', 'website', 'instagramUrl', 'linkedinUrl'],
} as const satisfies Record<WizardStep, readonly (keyof ProfileFormValues)[]>

const isSet = (value: unknown) => value !== undefined && value !== null && value !== ''

/** Where customers are served, as far as the form knows it. */
function placesOf({districts, serviceDistricts, remote}: ProfileFormValues, {travelTypes = []}: Partial<SupplierProfile>) {
  const places = {
    ...(districts && {districts: mapSavedDistrictValues(districts)}),
    ...(serviceDistricts && {serviceDistricts: mapSavedDistrictValues(serviceDistricts)}),
  }
  const offers = (type: TravelType, ids: number[] | undefined) => (ids ? ids.length > 0 : travelTypes.includes(type))
  const offered: [TravelType, boolean][] = [
    ['TOPROVIDER', offers('TOPROVIDER', places.districts)],
    ['TOCUSTOMER', offers('TOCUSTOMER', places.serviceDistricts)],
    ['REMOTE', remote === true],
  ]
  return {places, travelTypes: offered.filter(([, isOffered]) => isOffered).map(([type]) => type)}
}

/**
 * What a step of the wizard saves. The back end applies the names in `fields` alone; one without a value is
 * emptied, so that whatever was taken out since the profile was read goes there too.
 */
export function draftDataOf(
  step: WizardStep,
  values: ProfileFormValues,
  stored: Partial<SupplierProfile>,
  userLogo?: string,
): Record<string, unknown> {
  const {categories, districts: _districts, serviceDistricts: _serviceDistricts, promotionPlanForm, ...rest} = values
  const fields: string[] = fieldsOfStep[step].filter(name => isSet(values[name]) || isSet(stored[name]))
  const data: Record<string, unknown> = {...rest, status: 'DRAFT', ...(categories && {categories: [categories]})}

  if (step === 'category') fields.push('categories')
  if (step === 'basic-info') {
    data.description = storedDescriptionOf(values.description)
    data.descriptionFormat = 'JSON'
    if (userLogo && !values.logoUrl) {
      data.logoUrl = userLogo
      fields.push('logoUrl')
    }
  }
  if (step === 'supplementary-info') {
    data.promotionPlan = promotionPlanForm?.values ?? []
    fields.push('promotionPlan')
  }

  const {places, travelTypes} = placesOf(values, stored)
  Object.assign(data, places)
  fields.push(...Object.keys(places))
  if (values.remote || stored.travelTypes?.includes('REMOTE')) fields.push('remote')
  if (travelTypes.length || stored.travelTypes?.length) {
    data.travelTypes = travelTypes
    fields.push('travelTypes')
  }
  return {...data, fields}
}
