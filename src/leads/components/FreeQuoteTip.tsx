import {FormattedMessage} from 'react-intl'
import {ConfirmBoxModal} from '@/Component/layers/ConfirmBoxModal'

interface FreeQuoteTipProps {
  visible: boolean
  onConfirm: () => void
}

/** Explains, once per device, that a free quote costs credits later, when the customer has been contacted. */
export function FreeQuoteTip({visible, onConfirm}: FreeQuoteTipProps) {
  return (
    <ConfirmBoxModal
      isVisible={visible}
      title={<FormattedMessage id="supplier.requestList.requestCard.tipDialogHeader" defaultMessage="注意" />}
      message={
        <FormattedMessage
          id="supplier.requestList.requestCard.tipDialogContent"
          defaultMessage="你選擇的為免費報價項目系統將在成功與聯絡客戶後扣除金幣。"
        />
      }
      confirmText={<FormattedMessage id="supplier.requestList.requestCard.tipDialogConfirmBtn" defaultMessage="確認" />}
      onConfirmPress={onConfirm}
    />
  )
}
