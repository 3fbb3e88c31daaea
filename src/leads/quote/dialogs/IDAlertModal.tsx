import {FormattedMessage} from 'react-intl'
import {DialogWrapper} from '@/Component/layers/DialogWrapper'
import {IN_REVIEW, navigationService} from '@/core'

interface IDAlertModalProps {
  /** State of the pro's identity check, such as "APPROVED". */
  verifyStatus?: string
  isVisible: boolean
  navigateVerifyID: () => void
  onClose: () => void
}

/** Shown instead of the quote form until the pro's identity is verified. */
export function IDAlertModal({verifyStatus, isVisible, navigateVerifyID, onClose}: IDAlertModalProps) {
  const openProfiles = () => {
    onClose()
    navigationService.navigate({routeName: 'ProfileList'})
  }
  const {message, actions} =
    verifyStatus === IN_REVIEW
      ? {
          message: (
            <FormattedMessage
              id="supplier.idAlertModal.verifying"
              defaultMessage="你的身分驗證在進行中，一般需時1至2個工作天處理。請耐心等候。"
            />
          ),
          actions: [
            {
              label: <FormattedMessage id="supplier.idAlertModal.back" defaultMessage="返回" />,
              variant: 'outlined' as const,
              onPress: onClose,
            },
            {
              label: <FormattedMessage id="supplier.idAlertModel.optimizeProfile" defaultMessage="優化我的檔案" />,
              onPress: openProfiles,
            },
          ],
        }
      : {
          message: (
            <FormattedMessage id="supplier.idAlertModal.verify" defaultMessage="在聯繫客戶前，請先通過身分驗證。" />
          ),
          actions: [
            {
              label: <FormattedMessage id="supplier.idAlertModal.laterText" defaultMessage="稍後" />,
              variant: 'outlined' as const,
              onPress: onClose,
            },
            {
              label: <FormattedMessage id="supplier.idAlertModal.continue" defaultMessage="繼續" />,
              onPress: navigateVerifyID,
            },
          ],
        }
  return (
    <DialogWrapper
      visible={isVisible}
      header={<FormattedMessage id="supplier.idAlertModal.header" defaultMessage="身分驗證" />}
      message={message}
      onRequestClose={onClose}
      actions={actions.map(action => ({...action, size: 'small', color: 'appColor'}))}
    />
  )
}
