import {FormattedMessage} from 'react-intl'
import type {ScreenProps} from '@/core'
import {OpenTimeSection, ToConsumerSection, ToStoreField} from '../form'
import {EditForm} from './EditForm'
import {travelTypesOf} from './travelTypes'

const fields = ['serviceDistricts', 'districts', 'address', 'remote', 'openTime'] as const

/** Where the pro is found, and how far the service reaches. */
export function ProfileEditTravelTypeScreen({navigation}: ScreenProps) {
  return (
    <EditForm navigation={navigation} fields={fields}
      resultOf={(values, changed) => (changed.some(field => field !== 'openTime') ? {travelTypes: travelTypesOf(values)} : {})}
      title={<FormattedMessage id="editProfile.profileEditTravelTypeScreen.header" defaultMessage="服務地區" />}>
      <ToStoreField />
      <OpenTimeSection edit />
      <ToConsumerSection edit />
    </EditForm>
  )
}
