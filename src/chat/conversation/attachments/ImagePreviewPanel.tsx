import {useState} from 'react'
import {ScrollView, StyleSheet, View} from 'react-native'
import {Header} from '@/Component/bars/Header'
import {useIsMounted} from '@/Component/hooks'
import {KeyboardAvoidingView} from '@/Component/layout/KeyboardAvoidingView'
import {colorTokens} from '@/Component/tokens'
import {UploadThumbnailButton} from '@/Component/buttons/UploadThumbnailButton'
import {triggerError, uploadFiles, useAppDispatch} from '@/core'
import {uploadFailure} from '../uploadFailure'
import type {SendFiles} from './AttachmentPanel'
import {PanelFooterInput} from './PanelFooterInput'
import {isVideo, MAX_MEDIA, usePickMedia, withThumbnails} from './pickedMedia'
import type {PickedMedia} from './pickedMedia'
import {PreviewPager} from './PreviewPager'
import {SquareThumbnail} from './SquareThumbnail'

interface ImagePreviewPanelProps {
  images: readonly PickedMedia[]
  onSendFiles: SendFiles
  onClose: () => void
}

const previewUri = ({thumbnail, uri}: PickedMedia) => thumbnail || uri

/** Previews photos and videos before they are sent. The pro can remove some, add others and write a caption. */
export function ImagePreviewPanel({images, onSendFiles, onClose}: ImagePreviewPanelProps) {
  const [items, setItems] = useState(images)
  const [selected, setSelected] = useState(0)
  const [status, setStatus] = useState<'editing' | 'adding' | 'sending'>('editing')
  const dispatch = useAppDispatch()
  const pickMedia = usePickMedia()
  const isOpen = useIsMounted()

  const remove = (removedIndex: number) => {
    if (items.length === 1) return onClose()
    setItems(items.filter((_, index) => index !== removedIndex))
    setSelected(Math.min(removedIndex, items.length - 2))
  }
  const add = async () => {
    const {
      assets = [],
      didCancel,
      error: pickingError,
    } = await pickMedia(MAX_MEDIA - items.length, () => setStatus('adding'))
    if (pickingError) dispatch(triggerError({errorMessage: uploadFailure(pickingError)}))
    if (didCancel || pickingError || !assets.length) return setStatus('editing')
    const added = [...items, ...(await withThumbnails(assets))]
    setItems(added)
    setSelected(added.length - 1)
    setStatus('editing')
  }
  // Continues even if the panel is closed meanwhile, since the pro has pressed "send".
  const send = async (caption: string) => {
    setStatus('sending')
    const isSent = await onSendFiles({
      files: items.map(item => ({
        uri: item.uri,
        data: isVideo(item)
          ? {type: 'VIDEO', fileName: item.fileName, thumbnail: item.thumbnail}
          : {type: 'IMAGE', fileName: item.fileName},
      })),
      caption,
      upload: async () =>
        (await uploadFiles(items.map(({fileName, uri}) => ({name: fileName, uri})))).map(({mediaUrl}) => mediaUrl),
      isPreviewOpen: () => isOpen.current,
    })
    if (!isSent) return setStatus('editing')
    // If this panel has been closed meanwhile, `onClose` would close one that the pro has opened since.
    if (isOpen.current) onClose()
  }

  const isBusy = status !== 'editing'
  return (
    <KeyboardAvoidingView style={styles.screen}>
      <Header
        hideBottomBorder
        containerStyle={styles.header}
        leftIconButtonType={{color: colorTokens.white, onPress: onClose}}
      />
      {items.length > 0 ? (
        <PreviewPager key={items.length} addresses={items.map(previewUri)} selected={selected} onSelect={setSelected} />
      ) : (
        <View style={styles.fill} />
      )}
      <View style={styles.strip}>
        <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.thumbnails}>
          {items.map((item, index) => (
            <SquareThumbnail
              key={item.uri}
              uri={previewUri(item)}
              type={item.type}
              name={item.fileName}
              isSelected={index === selected}
              onPress={() => setSelected(index)}
              onRemovePress={isBusy ? undefined : () => remove(index)}
            />
          ))}
          {items.length < MAX_MEDIA && !isBusy && <UploadThumbnailButton onPress={() => void add()} />}
        </ScrollView>
      </View>
      <PanelFooterInput disabled={!items.length} loading={isBusy} onSend={caption => void send(caption)} />
    </KeyboardAvoidingView>
  )
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: 'black'},
  fill: {flex: 1},
  header: {backgroundColor: 'transparent'},
  strip: {padding: 8, borderTopWidth: 1, borderTopColor: 'black'},
  thumbnails: {columnGap: 8},
})
