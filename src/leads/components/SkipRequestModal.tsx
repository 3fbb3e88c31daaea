import {FormattedMessage} from 'react-intl'
import {ConfirmBoxModal} from '@/Component/layers/ConfirmBoxModal'

interface SkipRequestModalProps {
  visible: boolean
  skipRequest: () => void
  popModal: () => void
}

export function SkipRequestModal({visible, skipRequest, popModal}: SkipRequestModalProps) {
  return (
    <ConfirmBoxModal
      isVisible={visible}
      message={
        <FormattedMessage id="supplier.requestList.skipRequestModal.title" defaultMessage="確認要跳過這個客戶需求嗎?" />
      }
      confirmText={<FormattedMessage id="supplier.requestList.requestCard.skip" defaultMessage="略過" />}
      onConfirmPress={skipRequest}
      showCancelButton
      cancelText={<FormattedMessage id="supplier.requestList.skipRequestModal.cancelButton" defaultMessage="返回" />}
      onCancelPress={popModal}
    />
  )
}
