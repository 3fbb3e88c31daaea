import {FormattedMessage} from 'react-intl'
import type {ScreenProps} from '@/core'
import {OpenTimeSection, ToConsumerSection, ToStoreField} from '../form'
import {mapSavedDistrictValues} from '../form/districts/districtValues'
import type {ProfileFormValues} from '../formValues'
import type {TravelType} from '../requests'
import {EditForm} from './EditForm'

const fields = ['serviceDistricts', 'districts', 'address', 'remote', 'openTime'] as const

/** How customers are served follows from what was filled in. */
function travelTypesOf({serviceDistricts, districts, address, remote}: ProfileFormValues): TravelType[] {
  const offered: [TravelType, boolean][] = [
    ['TOCUSTOMER', mapSavedDistrictValues(serviceDistricts).length > 0],
    ['TOPROVIDER', mapSavedDistrictValues(districts).length > 0 || !!address],
    ['REMOTE', remote === true],
  ]
  return offered.flatMap(([type, isOffered]) => (isOffered ? [type] : []))
}

/** Where the pro is found, and how far the service reaches. */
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
