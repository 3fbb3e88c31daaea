import {memo} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {Touchable} from '@/Component/buttons/Touchable'
import {useSpoken} from '@/Component/displayable'
import {PencilSVGIcon} from '@/Component/icons'
import {CachedImage} from '@/Component/pictures/CachedImage'
import {appColors, colorTokens, typography, WIDTH} from '@/Component/tokens'
import {usePictureViewer} from '@/pro-page/sections'
import type {SupplierProfile} from '../requests'

interface LicensesProps {
  profile: Partial<SupplierProfile>
  onEditPress: (section: 'licenses') => void
}

/** The licences on the page of a profile that is edited. */
export const Licenses = memo(function Licenses({profile, onEditPress}: LicensesProps) {
  const spoken = useSpoken()
  const licenses = profile.profileLicenses ?? []
  const pictureOf = (attachments: string[] | undefined) => attachments?.[0] ?? ''
  const [viewer, openViewer] = usePictureViewer(licenses.map(({attachments}) => ({url: pictureOf(attachments)})))
  return (
    <View style={styles.section}>
      <View style={styles.header}>
        <Text role="heading" style={typography.BodyBold}>
          <FormattedMessage id="profile.supplementaryInfo.licenseSection.header" defaultMessage="專業認證" />
        </Text>
        <Touchable aria-label={spoken('edit')} hitSlop={12} onPress={() => onEditPress('licenses')}>
          <PencilSVGIcon width={20} height={20} color={appColors.main} />
        </Touchable>
      </View>
      <Text style={styles.tip}>
        <FormattedMessage id="profile.supplementaryInfo.licenseSection.description" defaultMessage="最多上傳3張證書。" />
      </Text>
      <View style={styles.row}>
        {licenses.map(({id, licenseName, attachments}, index) => (
          <Touchable key={id} aria-label={licenseName} onPress={() => openViewer(index)} style={styles.thumbnail}>
            <CachedImage source={{uri: pictureOf(attachments)}} resizeMode="cover" style={styles.picture} />
          </Touchable>
        ))}
      </View>
      {viewer}
    </View>
  )
})

const side = WIDTH * 0.165333

const styles = StyleSheet.create({
  section: {padding: 16, rowGap: 8},
  header: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between'},
  tip: {...typography.SmallLight, color: colorTokens.grey},
  row: {flexDirection: 'row', columnGap: 8},
  thumbnail: {width: side, height: side, borderRadius: 8, overflow: 'hidden', backgroundColor: colorTokens.grey10},
  picture: {width: '100%', height: '100%'},
})
