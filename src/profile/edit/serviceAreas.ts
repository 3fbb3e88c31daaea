import {mapSavedDistrictValues} from '../form/districts/districtValues'
import type {ProfileFormValues} from '../formValues'
import type {TravelType} from '../requests'

const fields = ['serviceDistricts', 'districts', 'address', 'remote', 'openTime', 'travelTypes']

/**
 * What is saved of the service areas; how customers are served follows from what was filled in.
 * `unseen` are on-site districts that the form could not show: they stay unless others were chosen.
 */
export function serviceAreasOf(values: ProfileFormValues, unseen: number[] = []) {
  const {address, openTime, remote = false} = values
  const serviceDistricts = values.serviceDistricts ? mapSavedDistrictValues(values.serviceDistricts) : unseen
  const districts = mapSavedDistrictValues(values.districts)
  const offered: [TravelType, boolean][] = [
    ['TOCUSTOMER', serviceDistricts.length > 0],
    ['TOPROVIDER', districts.length > 0 || !!address],
    ['REMOTE', remote],
  ]
  const travelTypes = offered.flatMap(([type, isOffered]) => (isOffered ? [type] : []))
  return {fields, address, remote, openTime, serviceDistricts, districts, travelTypes}
}
