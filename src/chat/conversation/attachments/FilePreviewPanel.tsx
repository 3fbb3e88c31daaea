import {useRef} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {Header} from '@/Component/bars/Header'
import {useIsMounted} from '@/Component/hooks'
import {DocumentSVGIcon} from '@/Component/icons'
import {useCloseOnBack} from '@/Component/layers/ModalLayer'
import {KeyboardAvoidingView} from '@/Component/layout/KeyboardAvoidingView'
import type {PickedDocument} from '@/Component/device/pickers'
import {colorTokens, typography} from '@/Component/tokens'
import {UploadError, uploadFileHook as useFileUpload} from '@/core'
import {kilobytes} from '../media'
import type {SendFiles} from './AttachmentPanel'
import {PanelFooterInput} from './PanelFooterInput'

interface FilePreviewPanelProps {
  asset: PickedDocument
  onSendFiles: SendFiles
  onClose: () => void
}

/** Previews a document before it is sent, with a field for a caption. */
export function FilePreviewPanel({asset, onSendFiles, onClose}: FilePreviewPanelProps) {
  const {name, size, type, uri, base64Data} = asset
  const [[isUploading], uploadFile] = useFileUpload()
  const isOpen = useIsMounted()
  const cancelUpload = useRef<() => void>(undefined)

  const upload = async () => {
    const cancelled = new Promise<undefined>(resolve => {
      cancelUpload.current = () => resolve(undefined)
    })
    const files = [{name: 'mediaFile', filename: name, type, data: base64Data}]
    const outcome = await Promise.race([uploadFile({mediaCategory: 'QUOTE', files}), cancelled])
    if (!outcome) return undefined
    const {uploadFailed, uploadResult, uploadError} = outcome
    if (uploadFailed || !uploadResult?.[0]) throw new UploadError(uploadError)
    return uploadResult
  }
  const send = async (caption: string) => {
    const isSent = await onSendFiles({
      files: [{uri, data: {type: 'PDF', filename: name, fileSize: size}}],
      caption,
      upload,
      isPreviewOpen: () => isOpen.current,
    })
    if (isSent && isOpen.current) onClose()
  }
  /** Closing the panel cancels the message. Leaving it in another way, such as by a notification, does not. */
  const close = () => {
    cancelUpload.current?.()
    onClose()
  }
  useCloseOnBack(true, close)

  return (
    <KeyboardAvoidingView style={styles.screen}>
      <Header
        hideBottomBorder
        containerStyle={styles.header}
        leftIconButtonType={{color: colorTokens.white, onPress: close}}
      />
      <View style={styles.middle}>
        <DocumentSVGIcon width={48} height={48} color={colorTokens.white} />
        <Text style={styles.name}>{name}</Text>
        {!!size && <Text style={styles.size}>{kilobytes(size)}</Text>}
      </View>
      <PanelFooterInput loading={isUploading} onSend={caption => void send(caption)} />
    </KeyboardAvoidingView>
  )
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: 'black'},
  header: {backgroundColor: 'transparent'},
  middle: {flex: 1, alignItems: 'center', justifyContent: 'center', padding: 32},
  name: {...typography.BodyRegular, color: colorTokens.white, textAlign: 'center', marginTop: 16},
  size: {...typography.SmallLight, color: colorTokens.white, marginTop: 4},
})
