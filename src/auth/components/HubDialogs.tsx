import {useIsFocused} from '@react-navigation/native'
import type {ReactElement} from 'react'
import {FormattedMessage} from 'react-intl'
import {DialogWrapper} from '@/Component/DialogWrapper'
import type {ButtonProps} from '@/Component/Button'
import type {useUpdateProfile} from '../useUpdateProfile'
import {CreateAccountSuccessModal} from './CreateAccountSuccessModal'

interface QuestionProps {
  visible: boolean
  header: ReactElement
  message: ReactElement
  confirmColor?: ButtonProps['color']
  onConfirm: () => void
  onCancel: () => void
}

const Question = ({visible, header, message, confirmColor = 'appColor', onConfirm, onCancel}: QuestionProps) => (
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

/** All that the registration hub asks and tells in dialogs, one at a time. */
export function HubDialogs({hub}: {hub: ReturnType<typeof useUpdateProfile>}) {
  const isFocused = useIsFocused()
  return (
    <>
      <Question
        header={<FormattedMessage defaultMessage="放棄註冊" id="updateProfileScreenV2.backConfirmModal.header" />}
        message={(
          <FormattedMessage
            defaultMessage="你確認要放棄註冊程序嗎？"
            id="updateProfileScreenV2.backConfirmModal.content"
          />
        )}
        onCancel={hub.stay}
        onConfirm={hub.leave}
        visible={hub.dialog === 'leaveRegistration'}
      />
      <Question
        header={(
          <FormattedMessage
            defaultMessage="放棄補充資料"
            id="updateProfileScreenV2.leavedUpdateInfoConfirmModal.header"
          />
        )}
        message={(
          <FormattedMessage
            defaultMessage="你確認要放棄補充資料嗎？我們會登出你的帳戶並在下次登入時再次向你查詢"
            id="updateProfileScreenV2.leavedUpdateInfoConfirmModal.content"
          />
        )}
        onCancel={hub.stay}
        onConfirm={hub.leave}
        visible={hub.dialog === 'leaveUpdate'}
      />
      <Question
        confirmColor="primary"
        header={(
          <FormattedMessage
            defaultMessage="綁定帳戶"
            id="updateProfileScreenV2.bindToExistingAccountConfirmModal.header"
          />
        )}
        message={(
          <FormattedMessage
            defaultMessage="經系統檢測，你所輸入的補充資料為現有帳戶，請問是否要與第三方帳戶互相綁定?"
            id="updateProfileScreenV2.bindToExistingAccountConfirmModal.content"
          />
        )}
        onCancel={() => hub.answerBinding('Cancel')}
        onConfirm={() => hub.answerBinding('Confirm')}
        visible={hub.dialog === 'bind'}
      />
      {/* A password screen in front shows the same dialog itself. */}
      <CreateAccountSuccessModal onClose={hub.goOn} visible={isFocused && hub.dialog === 'created'} />
    </>
  )
}
