import {memo, useEffect, useState, useSyncExternalStore} from 'react'
import {StyleSheet, View} from 'react-native'
import {useCommonLabel} from '@/Component/displayable'
import {AttachSVGIcon, KeyboardSVGIcon} from '@/Component/icons'
import {Touchable} from '@/Component/buttons/Touchable'
import {colorTokens} from '@/Component/tokens'
import {keyboard} from '@/platform/keyboard'
import type {ChatAttachment} from '../../requests'
import {AttachmentPanel} from '../attachments/AttachmentPanel'
import type {SendFiles} from '../attachments/AttachmentPanel'
import {preloadPreviews} from '../attachments/UploadButton'
import {Composer} from './Composer'
import {RecordingBar} from './RecordingBar'
import {SendAction} from './SendAction'
import type {Voice} from './voice'

interface InputToolBarSectionProps {
  /** What the pro typed on an earlier visit and did not send. */
  draft: string
  onDraft: (text: string) => void
  voice: Voice
  onSend: (text: string) => void
  onSendAttachment: (attachments: readonly ChatAttachment[]) => void
  onSendFiles: SendFiles
}

/** The text is state of this component and not of the screen, so that typing does not re-render the conversation. */
export const InputToolBarSection = memo(function InputToolBarSection(props: InputToolBarSectionProps) {
  const {draft, onDraft, voice, onSend, onSendAttachment, onSendFiles} = props
  const commonLabel = useCommonLabel()
  const [text, setText] = useState(draft)
  const [isPanelOpen, setIsPanelOpen] = useState(false)
  const isVoiceIdle = useSyncExternalStore(voice.subscribe, () => voice.state().status === 'idle')
  useEffect(() => onDraft(text), [onDraft, text])
  useEffect(preloadPreviews, [])

  const togglePanel = () => {
    keyboard.dismiss()
    setIsPanelOpen(!isPanelOpen)
  }
  const send = (message: string) => {
    onSend(message)
    setText('')
  }
  const hasRecording = text === '' && !isVoiceIdle
  const ToggleIcon = isPanelOpen ? KeyboardSVGIcon : AttachSVGIcon
  return (
    <View style={styles.band}>
      <View style={styles.row}>
        <Touchable
          aria-label={commonLabel(isPanelOpen ? 'keyboard' : 'attach')}
          onPress={togglePanel}
          style={styles.toggle}
        >
          <ToggleIcon width={28} height={28} color={colorTokens.black} />
        </Touchable>
        <Composer isCovered={hasRecording} text={text} onChange={setText} onFocus={() => setIsPanelOpen(false)} />
        <SendAction text={text} voice={voice} onSend={send} onSendAttachment={onSendAttachment} />
        {hasRecording && <RecordingBar voice={voice} />}
      </View>
      {isPanelOpen && <AttachmentPanel onSendFiles={onSendFiles} />}
    </View>
  )
})

const styles = StyleSheet.create({
  band: {paddingTop: 16, paddingBottom: 8, backgroundColor: colorTokens.grey5},
  row: {flexDirection: 'row', alignItems: 'center'},
  toggle: {paddingHorizontal: 16, height: 44, justifyContent: 'center'},
})
