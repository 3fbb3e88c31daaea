import {useMemo, useState} from 'react'
import {ScrollView, StyleSheet, Text, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {Touchable} from '@/Component/buttons/Touchable'
import {BadgeSVGIcon, RightSVGIcon} from '@/Component/icons'
import {SheetBottom} from '@/Component/layers/SheetBottom'
import {CachedImage} from '@/Component/pictures/CachedImage'
import {colorTokens, dimensions, typography, WIDTH} from '@/Component/tokens'
import type {ProfileLicense} from '@/profile'
import {Circle, Path, Svg} from '@/platform/svg'
import {usePictureViewer} from '../usePictureViewer'

/** The "certified" badge, which opens the pro's certificates. */
export function LicenseButton({profileLicenses}: {profileLicenses: ProfileLicense[]}) {
  const [isOpen, setIsOpen] = useState(false)
  const toggle = () => setIsOpen(!isOpen)
  const pictures = useMemo(
    () => profileLicenses.map(({attachments}) => ({url: attachments?.[0] ?? ''})),
    [profileLicenses],
  )
  const [viewer, openPicture] = usePictureViewer(pictures)
  return (
    <>
      <Touchable hitSlop={8} onPress={toggle} style={styles.badge}>
        <BadgeSVGIcon width={12} height={12} color={colorTokens.vakoRedLight} />
        <Text style={typography.Micro}>{label}</Text>
        <RightSVGIcon width={12} height={12} />
      </Touchable>
      <SheetBottom
        visible={isOpen}
        labelComponent={
          <View style={styles.title}>
            <BadgeSVGIcon width={16} height={16} color={colorTokens.vakoRedLight} />
            <Text role="heading" style={typography.BodyTitle}>
              {label}
            </Text>
          </View>
        }
        onBackdropPress={toggle}
        onClosedPress={toggle}
      >
        <ScrollView style={styles.sheet} contentContainerStyle={styles.sheetContent}>
          <Text style={typography.SmallLight}>
            <FormattedMessage
              id="dedivevEvuDetail.licenseButton.modalDescription"
              defaultMessage="專家須提交有效證書以證明其專業資格，並具備1年以上經驗及良好評價，經認證後方可獲得此標籤，讓你聘用得更放心。"
            />
          </Text>
          <Text role="heading" style={styles.heading}>
            <FormattedMessage id="dedivevEvuDetail.licenseButton.proLicense" defaultMessage="專家證書" />
          </Text>
          <View style={styles.pictures}>
            {profileLicenses.map(({id, licenseName}, index) => (
              <Touchable
                key={id}
                aria-label={licenseName || String(index + 1)}
                onPress={() => openPicture(index)}
                style={styles.picture}
              >
                <CachedImage source={{uri: pictures[index]?.url}} resizeMode="cover" style={styles.image} />
                <View style={styles.zoom}>
                  <ZoomIcon />
                </View>
              </Touchable>
            ))}
          </View>
        </ScrollView>
      </SheetBottom>
      {viewer}
    </>
  )
}

const label = <FormattedMessage id="dedivevEvuDetail.licenseButton.tagLabel" defaultMessage="專業認證" />

const ZoomIcon = () => (
  <Svg width={12} height={12} viewBox="0 0 12 12" fill="none">
    <Circle cx={7} cy={5} r={3.7} stroke={colorTokens.white} strokeWidth={1.2} />
    <Path
      d="M4.3 7.7 1.2 10.8M7 3.4v3.2M5.4 5h3.2"
      stroke={colorTokens.white}
      strokeWidth={1.2}
      strokeLinecap="round"
    />
  </Svg>
)

const SIDE = (WIDTH * 80) / 375

const styles = StyleSheet.create({
  badge: {
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: 4,
    borderRadius: 4,
    paddingVertical: 4,
    paddingHorizontal: 8,
    backgroundColor: colorTokens.vakoRed15,
  },
  title: {flexDirection: 'row', alignItems: 'center', columnGap: 4},
  sheet: {flexGrow: 0, flexShrink: 1},
  sheetContent: {padding: 16, paddingBottom: dimensions.safeAreaBottom + 24},
  heading: {...typography.BodyRegular, marginTop: 16, marginBottom: 8},
  pictures: {flexDirection: 'row', flexWrap: 'wrap', gap: 8},
  picture: {width: SIDE, height: SIDE, borderRadius: 8, overflow: 'hidden', backgroundColor: colorTokens.grey5},
  image: {width: '100%', height: '100%'},
  zoom: {
    position: 'absolute',
    left: 6,
    bottom: 6,
    width: 20,
    height: 20,
    borderRadius: 10,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colorTokens.blackOverlay70,
  },
})
