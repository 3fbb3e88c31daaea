import {FormattedMessage} from 'react-intl'
import {updateProfile, useAppDispatch} from '@/core'
import type {ScreenProps} from '@/core'
import {storedDescriptionOf} from '../description/format'
import {IntroductionField, OpenYearField, ProfileNameField, ServiceDetailField} from '../form'
import type {ProfileFormValues} from '../formValues'
import {EditForm} from './EditForm'
import {useOpenProfile} from './useOpenProfile'

const fields = ['profileName', 'description', 'serviceDetail', 'openYear']

export function ProfileEditBasicInfoScreen({navigation}: ScreenProps) {
  const dispatch = useAppDispatch()
  const {id, cateogryLabels} = useOpenProfile('id', 'cateogryLabels')
  const save = ({profileName, openYear, description, serviceDetail}: ProfileFormValues) => {
    const data = {id, fields, profileName, openYear, description: storedDescriptionOf(description), descriptionFormat: 'JSON', serviceDetail}
    dispatch(updateProfile(data, {onSuccessCallback: navigation.goBack}))
  }
  return (
    <EditForm goBack={navigation.goBack} onSubmit={save}
      title={<FormattedMessage id="editProfile.profileEditBasicInfo.header" defaultMessage="基本資料" />}>
      <ProfileNameField />
      <IntroductionField categoryLabel={cateogryLabels?.[0]} />
      <ServiceDetailField />
      <OpenYearField />
    </EditForm>
  )
}
