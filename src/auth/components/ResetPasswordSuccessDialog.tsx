import {DialogWrapper} from '@/Component/layers/DialogWrapper'
import {OwnText} from '@/Component/texts/OwnText'
import {EventSVGIcon} from './pictures'

interface ResetPasswordSuccessDialogProps {
  visible: boolean
  /** Despite its name, true says that the password has been "set", and false that it has been "reset". */
  hasSetupPasswordBefore?: boolean
  /** Any other text is shown as it is. */
  buttonLabel?: 'back' | 'relogin' | (string & {})
  onClick: () => void
}

const labels: Record<string, React.ReactElement> = {
  back: <OwnText defaultMessage="返回" english="Back" id="commonViewV2.dialog.resetPasswordSuccessDialog.back" />,
  relogin: (
    <OwnText
      defaultMessage="重新登入"
      english="Log in again"
      id="commonViewV2.dialog.resetPasswordSuccessDialog.relogin"
    />
  ),
}

export function ResetPasswordSuccessDialog(props: ResetPasswordSuccessDialogProps) {
  const {visible, hasSetupPasswordBefore = true, buttonLabel = 'back', onClick} = props
  return (
    <DialogWrapper
      actions={[{label: labels[buttonLabel] ?? buttonLabel, color: 'appColor', onPress: onClick}]}
      alignCenter
      header={
        hasSetupPasswordBefore ? (
          <OwnText
            defaultMessage="密碼已設定成功"
            english="Your password has been set"
            id="commonViewV2.dialog.resetPasswordSuccessDialog.header2"
          />
        ) : (
          <OwnText
            defaultMessage="密碼已重設成功"
            english="Your password has been reset"
            id="commonViewV2.dialog.resetPasswordSuccessDialog.header"
          />
        )
      }
      message={
        <OwnText
          defaultMessage="你現在可以使用新密碼登入Vako帳戶"
          english="You can now log in to Vako with your new password"
          id="commonViewV2.dialog.resetPasswordSuccessDialog.content"
        />
      }
      middleIcon={<EventSVGIcon />}
      visible={visible}
    />
  )
}
