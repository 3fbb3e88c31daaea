import {FormattedMessage} from 'react-intl'
import type {ScreenProps} from '@/core'
import {OpenTimeSection, ToConsumerSection, ToStoreField} from '../form'
import {mapSavedDistrictValues} from '../form/districts/districtValues'
import type {ProfileFormValues} from '../formValues'
import type {TravelType} from '../requests'
import {EditForm} from './EditForm'

const fields = ['serviceDistricts', 'districts', 'address', 'remote', 'openTime'] as const

/** Derives how customers are served from the fields that are filled in. */
function travelTypesOf({serviceDistricts, districts, address, remote}: ProfileFormValues): TravelType[] {
  const offered: [TravelType, boolean][] = [
    ['TOCUSTOMER', mapSavedDistrictValues(serviceDistricts).length > 0],
    ['TOPROVIDER', mapSavedDistrictValues(districts).length > 0 || !!address],
    ['REMOTE', remote === true],
  ]
  return offered.flatMap(([type, isOffered]) => (isOffered ? [type] : []))
}

/** Edits the pro's address, opening hours and service area. */
export function ProfileEditTravelTypeScreen({navigation}: ScreenProps) {
  return (
    <EditForm
      navigation={navigation}
      fields={fields}
      resultOf={(values, changed) =>
        changed.some(field => field !== 'openTime') ? {travelTypes: travelTypesOf(values)} : {}
      }
      title={<FormattedMessage id="editProfile.profileEditTravelTypeScreen.header" defaultMessage="服務地區" />}
    >
      <ToStoreField />
      <OpenTimeSection edit />
      <ToConsumerSection edit />
    </EditForm>
  )
}
