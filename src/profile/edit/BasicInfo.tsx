import {useMemo} from 'react'
import type {ReactNode} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {DescriptionWithMedia} from '@/Component/texts/DescriptionWithMedia'
import {TruncatedContent} from '@/Component/texts/TruncatedContent'
import {appColors, colorTokens, typography} from '@/Component/tokens'
import {updateProfile, useAppDispatch} from '@/core'
import {BulletList} from '@/pro-page/sections'
import {UserAvatarUploader} from '../avatar'
import {EditButton} from '../components/EditButton'
import {openSection} from './sections'
import {useOpenProfile} from './useOpenProfile'

const header = <FormattedMessage id="editProfile.profileEditBasicInfo.header" defaultMessage="基本資料" />

/** The top of the profile. The picture is changed right here, everything else on a separate screen. */
export function BasicInfo() {
  const dispatch = useAppDispatch()
  const {
    id,
    logoUrl,
    profileName,
    businessYears,
    description,
    descriptionFormat = 'TEXT',
    serviceDetail,
  } = useOpenProfile(
    'id',
    'logoUrl',
    'profileName',
    'businessYears',
    'description',
    'descriptionFormat',
    'serviceDetail',
  )
  const introduction = useMemo(() => [{type: descriptionFormat, value: description}], [descriptionFormat, description])

  const saveLogo = (url: string, backToPhoto: () => void) =>
    void dispatch(updateProfile({id, logoUrl: url, fields: ['logoUrl']}, {onErrorClosed: backToPhoto}))
  return (
    <View style={styles.section}>
      <View style={styles.head}>
        <UserAvatarUploader logoUrl={logoUrl} mediaCategory="LOGOV2" onUploaded={saveLogo} />
        <View style={styles.names}>
          <Text role="heading" style={typography.Large}>
            {profileName}
          </Text>
          <Text style={styles.years}>
            <FormattedMessage
              id="editProfile.basicInfo.businessExperience"
              defaultMessage="{year}年經驗"
              values={{year: businessYears ?? 0}}
            />
          </Text>
        </View>
        <EditButton name={header} onPress={() => openSection(id, 'basic-info')} />
      </View>
      <Part
        title={<FormattedMessage id="profile.basicInfo.selfIntroduction" defaultMessage="自我介紹" />}
        collapsedHeight={36}
      >
        {!!description && <DescriptionWithMedia description={introduction} containerStyle={styles.introduction} />}
      </Part>
      <Part
        title={<FormattedMessage id="profile.basicInfo.serviceDetail" defaultMessage="服務明細" />}
        collapsedHeight={54}
      >
        {!!serviceDetail?.length && <BulletList items={serviceDetail} />}
      </Part>
    </View>
  )
}

interface PartProps {
  title: ReactNode
  collapsedHeight: number
  children: ReactNode
}

const Part = ({title, collapsedHeight, children}: PartProps) => (
  <View style={styles.part}>
    <Text role="heading" style={typography.BodyBold}>
      {title}
    </Text>
    {!!children && (
      <TruncatedContent collapsedHeight={collapsedHeight} iconButton truncatedButtonProps={toggle}>
        {children}
      </TruncatedContent>
    )}
  </View>
)

const styles = StyleSheet.create({
  section: {padding: 16, rowGap: 16},
  head: {flexDirection: 'row', alignItems: 'center', columnGap: 16},
  names: {flex: 1, marginLeft: 8, rowGap: 4},
  years: {...typography.SmallLight, color: colorTokens.grey},
  part: {rowGap: 4},
  // The gap below the last paragraph must not count as hidden text.
  introduction: {marginBottom: -12},
  toggle: {alignItems: 'flex-start'},
  toggleLabel: {color: appColors.main},
})
const toggle = {showIcon: false, containerStyle: styles.toggle, buttonLabelStyle: styles.toggleLabel}
