import {FormattedMessage} from 'react-intl'
import {ConfirmBoxModal} from '@/Component/layers/ConfirmBoxModal'
import type {ProjectDetail} from '../../requests'

interface RevealPhoneModalProps {
  visible: boolean
  info: ProjectDetail
  revealPhone: () => void
  popModal: () => void
}

/** Explains what it means to ask a customer for the phone number. */
export const RevealPhoneModal = ({visible, info, revealPhone, popModal}: RevealPhoneModalProps) => (
  <ConfirmBoxModal
    isVisible={visible}
    message={info.phoneTip}
    confirmText={<FormattedMessage id="supplier.toggleRevealPhone.revealBtn" defaultMessage="顯示" />}
    onConfirmPress={revealPhone}
    showCancelButton
    cancelText={<FormattedMessage id="consumer.hire.returnText" defaultMessage="返回" />}
    onCancelPress={popModal}
  />
)
