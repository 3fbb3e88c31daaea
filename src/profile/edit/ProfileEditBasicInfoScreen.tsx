import {FormattedMessage} from 'react-intl'
import type {ScreenProps} from '@/core'
import {IntroductionField, OpenYearField, ProfileNameField, ServiceDetailField} from '../form'
import {EditForm} from './EditForm'
import {useOpenProfile} from './useOpenProfile'

const fields = ['profileName', 'description', 'serviceDetail', 'openYear'] as const

export function ProfileEditBasicInfoScreen({navigation}: ScreenProps) {
  const {cateogryLabels} = useOpenProfile('cateogryLabels')
  return (
    <EditForm
      navigation={navigation}
      fields={fields}
      title={<FormattedMessage id="editProfile.profileEditBasicInfo.header" defaultMessage="基本資料" />}
    >
      <ProfileNameField />
      <IntroductionField categoryLabel={cateogryLabels?.[0]} />
      <ServiceDetailField />
      <OpenYearField />
    </EditForm>
  )
}
