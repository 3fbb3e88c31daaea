import {useRef} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {Header} from '@/Component/bars/Header'
import {useIsOpen} from '@/Component/hooks'
import {DocumentSVGIcon} from '@/Component/icons'
import {KeyboardAvoidingView} from '@/Component/layout/KeyboardAvoidingView'
import type {PickedDocument} from '@/Component/device/pickers'
import {colorTokens, typography} from '@/Component/tokens'
import {UploadError, uploadFileHook as useFileUpload} from '@/core'
import {useChatScreen} from '../ChatScreenContext'
import {kilobytes} from '../media'
import {useUploadFailure} from '../uploadFailure'
import type {SendAttachments} from './AttachmentPanel'
import {PanelFooterInput} from './PanelFooterInput'

interface FilePreviewPanelProps {
  asset: PickedDocument
  onSendAttachment: SendAttachments
  onClose: () => void
}

/** One document before it is sent, with a caption. */
export function FilePreviewPanel({asset, onSendAttachment, onClose}: FilePreviewPanelProps) {
  const {name, size, type, base64Data} = asset
  const [[uploading], upload] = useFileUpload()
  const reportFailure = useUploadFailure()
  const {noteUpload} = useChatScreen()
  const isOpen = useIsOpen()
  const isSending = useRef(false)

  // Goes on when the panel is closed meanwhile: the pro has pressed "send".
  const send = async (caption: string) => {
    if (isSending.current) return
    isSending.current = true
    const uploadEnds = noteUpload()
    const files = [{name: 'mediaFile', filename: name, type, data: base64Data}]
    const {uploadFailed, uploadResult, uploadError} = await upload({mediaCategory: 'QUOTE', files})
    isSending.current = false
    const [attachmentUrl] = uploadResult ?? []
    const isStored = !uploadFailed && attachmentUrl
    if (isStored) onSendAttachment([{attachmentUrl, data: {type: 'PDF', filename: name, fileSize: size}}], caption || undefined)
    uploadEnds()
    if (!isStored) return reportFailure(new UploadError(uploadError))
    if (isOpen.current) onClose()
  }

  return (
    <KeyboardAvoidingView style={styles.screen}>
      <Header hideBottomBorder containerStyle={styles.header} leftIconButtonType={{color: colorTokens.white, onPress: onClose}} />
      <View style={styles.middle}>
        <DocumentSVGIcon width={48} height={48} color={colorTokens.white} />
        <Text style={styles.name}>{name}</Text>
        {!!size && <Text style={styles.size}>{kilobytes(size)}</Text>}
      </View>
      <PanelFooterInput loading={uploading} onSend={caption => void send(caption)} />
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
