import {FormattedMessage} from 'react-intl'
import {DialogWrapper} from '@/Component/layers/DialogWrapper'
import type {ProjectDetail} from '../requests'

interface RevealPhoneModalProps {
  visible: boolean
  info: ProjectDetail
  popModal: () => void
  revealPhone: () => void
}

/** Explains what it means to ask a customer for the phone number. */
export function RevealPhoneModal({visible, info, popModal, revealPhone}: RevealPhoneModalProps) {
  return (
    <DialogWrapper
      visible={visible}
      message={info.phoneTip}
      actions={[
        {
          label: <FormattedMessage id="consumer.hire.returnText" defaultMessage="返回" />,
          color: 'secondary',
          onPress: popModal,
        },
        {
          label: <FormattedMessage id="supplier.toggleRevealPhone.revealBtn" defaultMessage="顯示" />,
          onPress: revealPhone,
        },
      ]}
    />
  )
}
