import {useEffect, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {Touchable} from '@/Component/buttons/Touchable'
import {useCommonLabel} from '@/Component/displayable'
import type {FieldBinding} from '@/Component/fields/binding'
import {DeleteSVGIcon, PlusSVGIcon} from '@/Component/icons'
import {lazyPart} from '@/Component/layout/lazyPart'
import {CachedImage} from '@/Component/pictures/CachedImage'
import {colorTokens, WIDTH} from '@/Component/tokens'
import type {ProfileLicense, ProMedia} from '../../requests'
import {MediaUploader} from '../media/MediaUploader'
import {RenderSection} from './RenderSection'

const ImageViewer = lazyPart(() => import('@/Component/pictures/ImageViewer').then(m => m.ImageViewer))

const MAX_LICENSES = 3

const toLicense = ({id, subject = '', mediaUrl}: ProMedia): ProfileLicense => ({
  id,
  licenseName: subject,
  attachments: [mediaUrl],
})

interface LicenseSectionProps {
  input: FieldBinding<ProfileLicense[]>['input']
  /** "create" lets the pro add and remove licences. "view" only shows them; nothing in the app uses it today. */
  sectionType: 'create' | 'view'
}

/** The profile's licences as pictures. */
export function LicenseSection({input, sectionType}: LicenseSectionProps) {
  const commonLabel = useCommonLabel()
  const licenses = input.value || []
  const [viewedIndex, setViewedIndex] = useState<number>()
  const room = MAX_LICENSES - licenses.length
  const canChange = sectionType === 'create'
  useEffect(() => ImageViewer.preload(), [])
  return (
    <RenderSection
      header={<FormattedMessage id="profile.supplementaryInfo.licenseSection.header" defaultMessage="專業認證" />}
      description={
        <FormattedMessage
          id="profile.supplementaryInfo.licenseSection.description"
          defaultMessage="最多上傳3張證書。"
        />
      }
    >
      <View style={styles.row}>
        {canChange && room > 0 && (
          <MediaUploader
            type="license"
            selectionLimit={room}
            aria-label={commonLabel('add')}
            onUploadSuccess={medias => input.onChange?.([...licenses, ...medias.map(toLicense)])}
          >
            <View style={styles.add}>
              <PlusSVGIcon color={colorTokens.grey} />
            </View>
          </MediaUploader>
        )}
        {licenses.map(({id, licenseName, attachments}, index) => (
          <View key={id}>
            <Touchable aria-label={licenseName} onPress={() => setViewedIndex(index)} style={styles.tile}>
              <CachedImage source={{uri: attachments[0]}} style={styles.picture} />
            </Touchable>
            {canChange && (
              <Touchable
                aria-label={`${commonLabel('delete')} ${licenseName}`}
                hitSlop={removeHitSlop}
                style={styles.remove}
                onPress={() => input.onChange?.(licenses.filter(license => license.id !== id))}
              >
                <DeleteSVGIcon width={12} height={12} />
              </Touchable>
            )}
          </View>
        ))}
      </View>
      {viewedIndex !== undefined && (
        <ImageViewer
          visible
          activeIndex={viewedIndex}
          onClose={() => setViewedIndex(undefined)}
          imageUrls={licenses.map(({attachments}) => ({url: attachments[0] ?? ''}))}
        />
      )}
    </RenderSection>
  )
}

const side = Math.round((WIDTH * 62) / 375)
/** Extends mostly outwards, so that a press in the middle of the picture still opens it on the smallest phone. */
const removeHitSlop = {top: 8, right: 8, bottom: 2, left: 2}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', columnGap: 8, marginTop: 4},
  add: {
    width: side,
    height: side,
    borderRadius: 8,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: colorTokens.grey,
    backgroundColor: colorTokens.white,
    alignItems: 'center',
    justifyContent: 'center',
  },
  tile: {width: side, height: side, borderRadius: 8, overflow: 'hidden', backgroundColor: colorTokens.grey10},
  picture: {width: '100%', height: '100%'},
  remove: {
    position: 'absolute',
    top: 4,
    right: 2,
    width: 20,
    height: 20,
    borderRadius: 10,
    borderWidth: 1,
    borderColor: colorTokens.grey5,
    backgroundColor: colorTokens.white,
    alignItems: 'center',
    justifyContent: 'center',
  },
})
