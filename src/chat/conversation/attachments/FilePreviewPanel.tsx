import {useRef} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {Header} from '@/Component/bars/Header'
import {useIsOpen} from '@/Component/hooks'
import {DocumentSVGIcon} from '@/Component/icons'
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

/** One document before it is sent, with a caption. */
export function FilePreviewPanel({asset, onSendFiles, onClose}: FilePreviewPanelProps) {
  const {name, size, type, uri, base64Data} = asset
  const [[uploading], upload] = useFileUpload()
  const isOpen = useIsOpen()
  const isSending = useRef(false)

  // Who closes the panel meanwhile does not want it sent.
  const send = async (caption: string) => {
    if (isSending.current) return
    isSending.current = true
    const files = [{name: 'mediaFile', filename: name, type, data: base64Data}]
    const {uploadFailed, uploadResult, uploadError} = await upload({mediaCategory: 'QUOTE', files})
    if (!isOpen.current) return
    const store = () => uploadFailed || !uploadResult?.[0]
      ? Promise.reject(new UploadError(uploadError))
      : Promise.resolve(uploadResult)
    const isSent = await onSendFiles({
      files: [{uri, data: {type: 'PDF', filename: name, fileSize: size}}],
      caption,
      store,
      isInSight: () => isOpen.current,
    })
    isSending.current = false
    if (isSent && isOpen.current) onClose()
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
