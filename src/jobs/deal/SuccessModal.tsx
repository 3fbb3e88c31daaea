import {FormattedMessage} from 'react-intl'
import {SuccessSVGIcon} from '@/Component/icons'
import {DialogWrapper} from '@/Component/layers/DialogWrapper'
import {navigationService} from '@/core'
import {redeemedMessage} from '../orders/redeemedMessage'

interface SuccessModalProps {
  visible: boolean
  hasTimesLeft: boolean
  onClose: () => void
  /** Redeems the next service time. */
  onNext: () => void
}

export function SuccessModal({visible, hasTimesLeft, onClose, onNext}: SuccessModalProps) {
  const leave = () => {
    onClose()
    navigationService.goBack()
  }
  return (
    <DialogWrapper
      visible={visible}
      middleIcon={success}
      header={redeemedMessage}
      message={
        <FormattedMessage
          id="transactionDetailScreen.redeemMessage"
          defaultMessage="可以前往賬戶查看完整服務兌換記錄"
        />
      }
      alignCenter
      actions={[
        {
          label: <FormattedMessage id="transactionDetailScreen.checkRedeemDetail" defaultMessage="檢閱兌換內容" />,
          color: 'secondary',
          onPress: onClose,
        },
        hasTimesLeft
          ? {
              label: <FormattedMessage id="transactionDetailScreen.redeemAgain" defaultMessage="繼續兌換" />,
              onPress: onNext,
            }
          : {
              label: <FormattedMessage id="transactionDetailScreen.returnToDealList" defaultMessage="回到我的項目" />,
              onPress: leave,
            },
      ]}
    />
  )
}

const success = <SuccessSVGIcon />
