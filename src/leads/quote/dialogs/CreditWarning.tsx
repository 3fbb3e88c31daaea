import {FormattedMessage} from 'react-intl'
import {ConfirmBoxModal} from '@/Component/layers/ConfirmBoxModal'

interface CreditWarningProps {
  /** What the quote costs. */
  credit: number | undefined
  visible: boolean
  onPress: () => void
  closeModal: () => void
}

/** The pro has too few credits for the quote. */
export function CreditWarning({credit, visible, onPress, closeModal}: CreditWarningProps) {
  return (
    <ConfirmBoxModal
      isVisible={visible}
      title={
        <FormattedMessage
          id="supplier.quotation.requireCredit"
          defaultMessage="發送本次報價需要{credit}個金幣"
          values={{credit}}
        />
      }
      message={<FormattedMessage id="supplier.creditWarning.warningMessage" defaultMessage="你的金幣不足, 請充值" />}
      showCancelButton
      cancelText={<FormattedMessage id="supplier.creditWarning.cancelLabel" defaultMessage="返回" />}
      onCancelPress={closeModal}
      confirmText={<FormattedMessage id="supplier.creditWarning.addCreditLabel" defaultMessage="充值" />}
      onConfirmPress={onPress}
      onRequestClose={closeModal}
    />
  )
}
