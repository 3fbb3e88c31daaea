import {FormattedMessage} from 'react-intl'
import {updateProfile, useAppDispatch, useAppSelector} from '@/core'
import type {ScreenProps} from '@/core'
import {OpenTimeSection, ToConsumerSection, ToStoreField} from '../form'
import {mapSavedDistrictValues} from '../form/districts/districtValues'
import type {ProfileFormValues} from '../formValues'
import {selectFormStart} from '../selectors'
import {EditForm} from './EditForm'
import {serviceAreasOf} from './serviceAreas'
import {useOpenProfile} from './useOpenProfile'

const isPlaced = ({districts}: ProfileFormValues) => mapSavedDistrictValues(districts).length > 0

/** Where the pro is found, and how far the service reaches. */
export function ProfileEditTravelTypeScreen({navigation}: ScreenProps) {
  const dispatch = useAppDispatch()
  const start = useAppSelector(selectFormStart)
  const {id, serviceDistricts} = useOpenProfile('id', 'serviceDistricts')
  const save = (values: ProfileFormValues) => {
    const data = serviceAreasOf(values, start.serviceDistricts ? undefined : serviceDistricts)
    dispatch(updateProfile({id, ...data}, {onSuccessCallback: navigation.goBack}))
  }
  return (
    <EditForm goBack={navigation.goBack} onSubmit={save} validate={values => (isPlaced(values) ? {} : {districts: true})}
      title={<FormattedMessage id="editProfile.profileEditTravelTypeScreen.header" defaultMessage="服務地區" />}>
      <ToStoreField />
      <OpenTimeSection edit />
      <ToConsumerSection edit />
    </EditForm>
  )
}
