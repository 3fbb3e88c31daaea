import {useState} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {FormattedMessage, useIntl} from 'react-intl'
import {CachedImage} from '@/Component/pictures/CachedImage'
import {DocumentSVGIcon} from '@/Component/icons'
import {lazyPart} from '@/Component/layout/lazyPart'
import {PlatformTouchable} from '@/Component/buttons/PlatformTouchable'
import {RippleIconButton} from '@/Component/buttons/RippleIconButton'
import {colorTokens, typography} from '@/Component/tokens'
import {openAddress} from '@/core'
import type {QuoteTemplate} from '../requests'
import {sortAttachments} from './attachments'

const ImageViewer = lazyPart(() => import('../request-body/ImageViewer').then(m => m.ImageViewer))

/** A template's files: documents open outside the app, pictures full screen. */
export function AttachmentList({attachments}: Pick<QuoteTemplate, 'attachments'>) {
  const {formatMessage} = useIntl()
  const {documents, pictures} = sortAttachments(attachments)
  const [viewer, setViewer] = useState<{index: number; visible: boolean}>()
  const nameOf = (text: {id: string; defaultMessage: string}, index: number, all: readonly string[]) =>
    `${formatMessage(text)} ${index + 1}/${all.length}`
  return (
    <>
      {documents.length > 0 && (
        <View style={styles.group}>
          <Text style={styles.title}>
            <FormattedMessage {...documentTitle} />
          </Text>
          <View style={styles.documents}>
            {documents.map((url, index) => (
              <RippleIconButton
                key={`${index}-${url}`}
                size={40}
                icon={<DocumentSVGIcon />}
                aria-label={nameOf(documentTitle, index, documents)}
                onPress={() => void openAddress(url)}
              />
            ))}
          </View>
        </View>
      )}
      {pictures.length > 0 && (
        <View style={styles.group}>
          <Text style={styles.title}>
            <FormattedMessage {...pictureTitle} />
          </Text>
          <View style={styles.pictures}>
            {pictures.map((url, index) => (
              <PlatformTouchable
                key={`${index}-${url}`}
                isWithoutFeedback
                aria-label={nameOf(pictureTitle, index, pictures)}
                onPress={() => setViewer({index, visible: true})}
              >
                <CachedImage source={{uri: url}} style={styles.picture} resizeMode="cover" />
              </PlatformTouchable>
            ))}
          </View>
        </View>
      )}
      {viewer && (
        <ImageViewer
          visible={viewer.visible}
          activeIndex={viewer.index}
          imageUrls={pictures.map(url => ({url}))}
          onClose={() => setViewer({...viewer, visible: false})}
        />
      )}
    </>
  )
}

const documentTitle = {id: 'quoteTemplate.attachment', defaultMessage: '附件'}
const pictureTitle = {id: 'quoteTemplate.photo', defaultMessage: '照片'}

const styles = StyleSheet.create({
  group: {rowGap: 8},
  title: {...typography.BodyTitle},
  documents: {flexDirection: 'row', flexWrap: 'wrap', gap: 16},
  pictures: {flexDirection: 'row', flexWrap: 'wrap', gap: 8},
  picture: {width: 104, height: 104, borderRadius: 16, backgroundColor: colorTokens.grey5},
})
