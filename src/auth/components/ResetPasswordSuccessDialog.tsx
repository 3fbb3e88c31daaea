import {FormattedMessage} from 'react-intl'
import {DialogWrapper} from '@/Component/layers/DialogWrapper'
import {EventSVGIcon} from './pictures'

interface ResetPasswordSuccessDialogProps {
  visible: boolean
  hasSetupPasswordBefore?: boolean
  /** Any other text is shown as it stands. */
  buttonLabel?: 'back' | 'relogin' | (string & {})
  onClick: () => void
}

const labels: Record<string, React.ReactElement> = {
  back: <FormattedMessage defaultMessage="返回" id="commonViewV2.dialog.resetPasswordSuccessDialog.back" />,
  relogin: <FormattedMessage defaultMessage="重新登入" id="commonViewV2.dialog.resetPasswordSuccessDialog.relogin" />,
}

export function ResetPasswordSuccessDialog(props: ResetPasswordSuccessDialogProps) {
  const {visible, hasSetupPasswordBefore = true, buttonLabel = 'back', onClick} = props
  return (
    <DialogWrapper
      actions={[{label: labels[buttonLabel] ?? buttonLabel, color: 'appColor', onPress: onClick}]}
      alignCenter
      header={hasSetupPasswordBefore
        ? <FormattedMessage defaultMessage="密碼已設定成功" id="commonViewV2.dialog.resetPasswordSuccessDialog.header2" />
        : <FormattedMessage defaultMessage="密碼已重設成功" id="commonViewV2.dialog.resetPasswordSuccessDialog.header" />}
      message={(
        <FormattedMessage
          defaultMessage="你現在可以使用新密碼登入Vako帳戶"
          id="commonViewV2.dialog.resetPasswordSuccessDialog.content"
        />
      )}
      middleIcon={<EventSVGIcon />}
      visible={visible}
    />
  )
}
