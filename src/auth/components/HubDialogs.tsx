import type {ReactElement} from 'react'
import {FormattedMessage} from 'react-intl'
import type {ButtonProps} from '@/Component/buttons/Button'
import {DialogWrapper} from '@/Component/layers/DialogWrapper'
import type {useUpdateProfile} from '../useUpdateProfile'
import {CreateAccountSuccessModal} from './CreateAccountSuccessModal'

interface ModalProps {
  visible: boolean
  onConfirm: () => void
  onCancel: () => void
}

interface ConfirmDialogProps extends ModalProps {
  header: ReactElement
  message: ReactElement
  confirmColor?: ButtonProps['color']
}

const ConfirmDialog = ({
  visible,
  header,
  message,
  confirmColor = 'appColor',
  onConfirm,
  onCancel,
}: ConfirmDialogProps) => (
  <DialogWrapper
    actions={[
      {label: 'confirm', color: confirmColor, onPress: onConfirm},
      {label: 'cancel', color: 'grey', onPress: onCancel},
    ]}
    alignCenter
    header={header}
    message={message}
    visible={visible}
  />
)

const BackConfirmModal = (props: ModalProps) => (
  <ConfirmDialog
    {...props}
    header={<FormattedMessage defaultMessage="放棄註冊" id="updateProfileScreenV2.backConfirmModal.header" />}
    message={
      <FormattedMessage defaultMessage="你確認要放棄註冊程序嗎？" id="updateProfileScreenV2.backConfirmModal.content" />
    }
  />
)

const LeaveUpdateInfoConfirmModal = (props: ModalProps) => (
  <ConfirmDialog
    {...props}
    header={
      <FormattedMessage defaultMessage="放棄補充資料" id="updateProfileScreenV2.leavedUpdateInfoConfirmModal.header" />
    }
    message={
      <FormattedMessage
        defaultMessage="你確認要放棄補充資料嗎？我們會登出你的帳戶並在下次登入時再次向你查詢"
        id="updateProfileScreenV2.leavedUpdateInfoConfirmModal.content"
      />
    }
  />
)

const BindToExistingAccountConfirmModal = (props: ModalProps) => (
  <ConfirmDialog
    {...props}
    confirmColor="primary"
    header={
      <FormattedMessage defaultMessage="綁定帳戶" id="updateProfileScreenV2.bindToExistingAccountConfirmModal.header" />
    }
    message={
      <FormattedMessage
        defaultMessage="經系統檢測，你所輸入的補充資料為現有帳戶，請問是否要與第三方帳戶互相綁定?"
        id="updateProfileScreenV2.bindToExistingAccountConfirmModal.content"
      />
    }
  />
)

/** The dialogs of the registration hub. Only one is open at a time. */
export function HubDialogs({hub}: {hub: ReturnType<typeof useUpdateProfile>}) {
  const {dialog, leave, stay} = hub
  return (
    <>
      <BackConfirmModal onCancel={stay} onConfirm={leave} visible={dialog === 'leaveRegistration'} />
      <LeaveUpdateInfoConfirmModal onCancel={stay} onConfirm={leave} visible={dialog === 'leaveUpdate'} />
      <BindToExistingAccountConfirmModal
        onCancel={() => hub.answerBinding('Cancel')}
        onConfirm={() => hub.answerBinding('Confirm')}
        visible={dialog === 'bind'}
      />
      <CreateAccountSuccessModal onClose={hub.finishRegistration} visible={dialog === 'created'} />
    </>
  )
}
