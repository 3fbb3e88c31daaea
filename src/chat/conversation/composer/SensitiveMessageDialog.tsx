import {useEffect} from 'react'
import {defineMessages, FormattedMessage} from 'react-intl'
import {DialogWrapper} from '@/Component/layers/DialogWrapper'
import {InfoSVGIcon} from '@/Component/icons'
import {UniversalTracker} from '@/core'

const texts = defineMessages({
  header: {id: 'componentV2.giftChat.sensitiveMessageDialog.header', defaultMessage: '傳送此訊息具私隱洩露風險'},
  content: {
    id: 'componentV2.giftChat.sensitiveMessageDialog.content',
    defaultMessage: '分享電話號碼或電郵地址可能存在私隱風險。我們建議使用平台聊天室來保障您的個人私隱安全。',
  },
  sendButton: {id: 'componentV2.giftChat.sensitiveMessageDialog.sendButton', defaultMessage: '繼續傳送'},
  cancelButton: {id: 'componentV2.giftChat.sensitiveMessageDialog.cancelButton', defaultMessage: '不傳送'},
})

interface SensitiveMessageDialogProps {
  visible: boolean
  onConfirm: () => void
  onCancel: () => void
}

/** A warning before a phone number or an e-mail address is sent. */
export function SensitiveMessageDialog({visible, onConfirm, onCancel}: SensitiveMessageDialogProps) {
  // This mounts, still hidden, as soon as the pro types something. So the event counts started texts, not warnings.
  useEffect(() => UniversalTracker.mpEventTrack('Risk Reminder', {business_model: 'Lead', risk_type: '1'}), [])
  return (
    <DialogWrapper
      visible={visible}
      middleIcon={<InfoSVGIcon />}
      header={<FormattedMessage {...texts.header} />}
      message={<FormattedMessage {...texts.content} />}
      actions={[
        {label: <FormattedMessage {...texts.sendButton} />, color: 'grey', onPress: onConfirm},
        {label: <FormattedMessage {...texts.cancelButton} />, color: 'appColor', onPress: onCancel},
      ]}
    />
  )
}
