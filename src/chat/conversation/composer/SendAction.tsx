import {useState, useSyncExternalStore} from 'react'
import {Pressable, StyleSheet, View} from 'react-native'
import {useCommonLabel} from '@/Component/displayable'
import {MicrophoneSVGIcon, SendSVGIcon} from '@/Component/icons'
import {ProgressCircle} from '@/Component/waiting/ProgressCircle'
import {ToSettingConfirmBox} from '@/Component/layers/ToSettingConfirmBox'
import {Touchable} from '@/Component/buttons/Touchable'
import {appColors, colorTokens} from '@/Component/tokens'
import {UniversalTracker} from '@/core'
import {keyboard} from '@/platform/keyboard'
import type {ChatAttachment} from '../../requests'
import {checkHasSensitiveMessage} from './sensitiveText'
import {SensitiveMessageDialog} from './SensitiveMessageDialog'
import type {Voice} from './voice'

const HOLD_MS = 200
/** Reaches beyond the edges of every screen. */
const ANYWHERE = 10_000

interface SendActionProps {
  text: string
  voice: Voice
  /** Gets the trimmed text, and also clears the composer. */
  onSend: (text: string) => void
  onSendAttachment: (attachments: ChatAttachment[]) => void
}

/** The button next to the composer: the microphone while nothing is typed, otherwise "send". */
export const SendAction = ({text, voice, onSend, onSendAttachment}: SendActionProps) =>
  text === '' ? (
    <VoiceButton voice={voice} onSendAttachment={onSendAttachment} />
  ) : (
    <TextButton text={text} onSend={onSend} />
  )

function TextButton({text, onSend}: Pick<SendActionProps, 'text' | 'onSend'>) {
  const commonLabel = useCommonLabel()
  const [isWarningShown, setIsWarningShown] = useState(false)
  const message = text.trim()

  const send = () => {
    if (!message) return
    if (!checkHasSensitiveMessage(message)) return onSend(message)
    keyboard.dismiss()
    setIsWarningShown(true)
  }
  const respond = (respond_type: 'continue' | 'stop') => {
    UniversalTracker.mpEventTrack('Risk Respond', {business_model: 'Lead', respond_type})
    setIsWarningShown(false)
    if (respond_type === 'continue') onSend(message)
  }
  return (
    <>
      <SendCircle label={commonLabel('send')} onPress={send} />
      <SensitiveMessageDialog
        visible={isWarningShown}
        onConfirm={() => respond('continue')}
        onCancel={() => respond('stop')}
      />
    </>
  )
}

function VoiceButton({voice, onSendAttachment}: Pick<SendActionProps, 'voice' | 'onSendAttachment'>) {
  const commonLabel = useCommonLabel()
  const {status, needsSettings} = useSyncExternalStore(voice.subscribe, voice.state)
  if (status === 'uploading' || status === 'sending')
    return (
      <View style={styles.slot}>
        <ProgressCircle size={24} />
      </View>
    )
  if (status === 'ready')
    return <SendCircle label={commonLabel('send')} onPress={() => void voice.send(onSendAttachment)} />
  return (
    <>
      <Pressable
        role="button"
        aria-label={commonLabel('record')}
        delayLongPress={HOLD_MS}
        onLongPress={() => void voice.startRecording()}
        onPressOut={voice.stopRecording}
        // The recording continues when the thumb slides off the button.
        pressRetentionOffset={ANYWHERE}
        style={styles.slot}
      >
        <MicrophoneSVGIcon width={24} height={24} color={appColors.main} />
      </Pressable>
      <ToSettingConfirmBox
        visible={needsSettings}
        msgType="audio"
        useV2
        onConfirm={voice.discard}
        onClose={voice.discard}
      />
    </>
  )
}

const SendCircle = ({label, onPress}: {label: string; onPress: () => void}) => (
  <Touchable aria-label={label} onPress={onPress} style={styles.slot}>
    <View style={styles.circle}>
      <SendSVGIcon width={16} height={16} color={colorTokens.white} />
    </View>
  </Touchable>
)

const styles = StyleSheet.create({
  slot: {width: 52, height: 44, alignItems: 'center', justifyContent: 'center'},
  circle: {
    width: 36,
    height: 36,
    borderRadius: 18,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: appColors.main,
  },
})
