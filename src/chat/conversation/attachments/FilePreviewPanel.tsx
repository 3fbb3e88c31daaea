import {useEffect, useRef, useState} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {ErrorDialog} from '@/Component/layers/ErrorDialog'
import {Header} from '@/Component/bars/Header'
import {DocumentSVGIcon} from '@/Component/icons'
import {KeyboardAvoidingView} from '@/Component/layout/KeyboardAvoidingView'
import type {PickedDocument} from '@/Component/device/pickers'
import {colorTokens, typography} from '@/Component/tokens'
import {uploadFileHook as useFileUpload} from '@/core'
import {kilobytes} from '../media'
import type {SendAttachments} from './AttachmentPanel'
import {PanelFooterInput} from './PanelFooterInput'

interface FilePreviewPanelProps {
  asset: PickedDocument
  onSendAttachment: SendAttachments
  onClose: () => void
}

/** One document before it is sent, with a caption. Closing the panel gives the upload up. */
export function FilePreviewPanel({asset, onSendAttachment, onClose}: FilePreviewPanelProps) {
  const {name, size, type, base64Data} = asset
  const [[uploading, uploadFailed, , uploadResult, uploadError], upload] = useFileUpload()
  const [error, setError] = useState('')
  /** Undefined while nothing is being sent. */
  const caption = useRef<string>(undefined)

  const send = (text: string) => {
    if (caption.current !== undefined) return
    caption.current = text
    void upload({mediaCategory: 'QUOTE', files: [{name: 'mediaFile', filename: name, type, data: base64Data}]})
  }
  useEffect(() => {
    if (uploading || caption.current === undefined) return
    const text = caption.current
    caption.current = undefined
    const [attachmentUrl] = uploadResult ?? []
    if (uploadFailed || !attachmentUrl) return setError(uploadError)
    onSendAttachment([{attachmentUrl, data: {type: 'PDF', filename: name, fileSize: size}}], text || undefined)
    onClose()
    // The end of the upload is the only moment that counts.
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, [uploading])

  return (
    <KeyboardAvoidingView style={styles.screen}>
      <Header hideBottomBorder containerStyle={styles.header} leftIconButtonType={{color: colorTokens.white, onPress: onClose}} />
      <View style={styles.middle}>
        <DocumentSVGIcon width={48} height={48} color={colorTokens.white} />
        <Text style={styles.name}>{name}</Text>
        {!!size && <Text style={styles.size}>{kilobytes(size)}</Text>}
      </View>
      <PanelFooterInput loading={uploading} onSend={send} />
      <ErrorDialog visible={error !== ''} errors={{errorMessage: error}} onClose={() => setError('')} />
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
