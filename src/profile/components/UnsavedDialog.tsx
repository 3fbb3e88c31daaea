import {FormattedMessage} from 'react-intl'
import {delayAction} from '@/Component/hooks'
import {ConfirmBoxModal} from '@/Component/layers/ConfirmBoxModal'

interface UnsavedDialogProps {
  visible: boolean
  onClose: () => void
  /** Called once the dialog has closed. */
  onLeave: () => void
}

/** Asks whether to leave without saving. "Back" leaves, and "cancel" stays. */
export const UnsavedDialog = ({visible, onClose, onLeave}: UnsavedDialogProps) => (
  <ConfirmBoxModal
    isVisible={visible}
    showCancelButton
    message={
      <FormattedMessage
        id="createProfile.unSaveConfirmMessage"
        defaultMessage="有未確認新選項，現在返回將不會被儲存，是否確認返回？"
      />
    }
    cancelText={<FormattedMessage id="createProfile.back" defaultMessage="返回" />}
    onCancelPress={() => {
      onClose()
      delayAction(onLeave)
    }}
    confirmText={<FormattedMessage id="createProfile.cancel" defaultMessage="取消" />}
    onConfirmPress={onClose}
  />
)
