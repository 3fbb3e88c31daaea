import {StyleSheet, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {Touchable} from '@/Component/buttons/Touchable'
import {CachedImage} from '@/Component/pictures/CachedImage'
import {colorTokens, WIDTH} from '@/Component/tokens'
import {usePictureViewer} from '@/pro-page/sections'
import {EditButton} from '../components/EditButton'
import {openSection} from '../edit/sections'
import {useOpenProfile} from '../edit/useOpenProfile'
import {RenderSection} from '../form/supplementary/RenderSection'

const header = <FormattedMessage id="profile.supplementaryInfo.licenseSection.header" defaultMessage="專業認證" />

/** The licences section of the screen that edits a profile. */
export function Licenses() {
  const {id: profileId, profileLicenses} = useOpenProfile('id', 'profileLicenses')
  const licenses = profileLicenses ?? []
  const pictureOf = (attachments: string[] | undefined) => attachments?.[0] ?? ''
  const [viewer, openViewer] = usePictureViewer(licenses.map(({attachments}) => ({url: pictureOf(attachments)})))
  return (
    <RenderSection
      header={header}
      action={<EditButton name={header} onPress={() => openSection(profileId, 'licenses')} />}
      description={
        <FormattedMessage
          id="profile.supplementaryInfo.licenseSection.description"
          defaultMessage="最多上傳3張證書。"
        />
      }
    >
      <View style={styles.row}>
        {licenses.map(({id, licenseName, attachments}, index) => (
          <Touchable key={id} aria-label={licenseName} onPress={() => openViewer(index)} style={styles.thumbnail}>
            <CachedImage source={{uri: pictureOf(attachments)}} resizeMode="cover" style={styles.picture} />
          </Touchable>
        ))}
      </View>
      {viewer}
    </RenderSection>
  )
}

const side = WIDTH * 0.165333

const styles = StyleSheet.create({
  row: {flexDirection: 'row', columnGap: 8, marginTop: 4},
  thumbnail: {width: side, height: side, borderRadius: 8, overflow: 'hidden', backgroundColor: colorTokens.grey10},
  picture: {width: '100%', height: '100%'},
})
