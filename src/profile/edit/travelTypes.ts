import {mapSavedDistrictValues} from '../form/districts/districtValues'
import type {ProfileFormValues} from '../formValues'
import type {TravelType} from '../requests'

/** How customers are served follows from what was filled in. */
export function travelTypesOf({serviceDistricts, districts, address, remote}: ProfileFormValues): TravelType[] {
  const offered: [TravelType, boolean][] = [
    ['TOCUSTOMER', mapSavedDistrictValues(serviceDistricts).length > 0],
    ['TOPROVIDER', mapSavedDistrictValues(districts).length > 0 || !!address],
    ['REMOTE', remote === true],
  ]
  return offered.flatMap(([type, isOffered]) => (isOffered ? [type] : []))
}
