import {FormattedMessage} from 'react-intl'
import {DialogWrapper} from '@/Component/layers/DialogWrapper'
import {EventSVGIcon} from './pictures'

export const CreateAccountSuccessModal = ({visible, onClose}: {visible: boolean; onClose: () => void}) => (
  <DialogWrapper
    actions={[{label: 'close', color: 'appColor', onPress: onClose}]}
    header={<FormattedMessage defaultMessage="成功開設帳戶" id="screenV2.login.createAccountSuccessModal.header" />}
    message={
      <FormattedMessage defaultMessage="你已成功開設帳戶！" id="screenV2.login.createAccountSuccessModal.content" />
    }
    middleIcon={<EventSVGIcon />}
    visible={visible}
  />
)
