import {FormattedMessage, type MessageDescriptor, defineMessages} from 'react-intl'
import {APP_DISPLAY_NAME} from '@/buildSettings'
import {links} from '@/platform/links'
import {ConfirmBoxModal} from './ConfirmBoxModal'
import {DialogWrapper} from './DialogWrapper'
import {InfoSVGIcon} from '../icons'

const messages = defineMessages({
  storage: {
    id: 'confirmBox.toSettingConfirmBox.storageMsg',
    defaultMessage: '{appName} 無法在未得到允許的情況下讀取儲存空間。請前往「設定」並允許 {appName} 取用「儲存空間」。',
  },
  fileUploader: {
    id: 'confirmBox.toSettingConfirmBox.fileUploaderMsg',
    defaultMessage:
      '{appName} 無法在未得到允許的情況下讀取儲存空間及使用相機。請前往「設定」並允許 {appName} 取用「儲存空間」和「相機」。',
  },
  audio: {
    id: 'confirmBox.toSettingConfirmBox.audioMsg',
    defaultMessage: '{appName} 無法在未得到允許的情況下讀取麥克風。請前往「設定」並允許 {appName} 取用「麥克風」。',
  },
})

interface ToSettingConfirmBoxProps {
  visible: boolean
  /** "storage", "fileUploader" or "audio"; any other text shows the storage message. */
  msgType?: string
  useV2?: boolean
  onConfirm?: () => void
  onClose?: () => void
}

/** Shown after a permission was refused: leads to the phone's settings, where it can still be granted. */
export function ToSettingConfirmBox({
  visible,
  msgType = 'storage',
  useV2 = false,
  onConfirm,
  onClose,
}: ToSettingConfirmBoxProps) {
  const {id, defaultMessage}: MessageDescriptor =
    msgType === 'fileUploader' ? messages.fileUploader : msgType === 'audio' ? messages.audio : messages.storage
  const message = <FormattedMessage id={id} defaultMessage={defaultMessage} values={{appName: APP_DISPLAY_NAME}} />
  const setting = <FormattedMessage id="confirmBox.toSettingConfirmBox.setting" defaultMessage="設定" />
  const confirm = () => {
    // A failure is ignored: if the phone has no such page, there is nothing else to offer.
    links.openSettings().catch(() => undefined)
    onConfirm?.()
  }
  return useV2 ? (
    <DialogWrapper
      visible={visible}
      middleIcon={<InfoSVGIcon />}
      message={message}
      alignCenter
      actions={[
        {label: 'cancel', color: 'grey', onPress: onClose},
        {label: setting, onPress: confirm},
      ]}
    />
  ) : (
    <ConfirmBoxModal
      isVisible={visible}
      message={message}
      confirmText={setting}
      onConfirmPress={confirm}
      showCancelButton
      onCancelPress={onClose}
    />
  )
}
