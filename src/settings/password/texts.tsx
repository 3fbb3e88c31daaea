import {OwnText} from '@/Component/texts/OwnText'

/** Shown if there was no reply: a pro who gives up must know which password to sign in with. */
export const maybeChanged = (
  <OwnText
    id="changePasswordScreen.maybeChanged"
    defaultMessage="未收到回覆，新密碼可能已經生效。請再按「確認」查明；如需重新登入，請先試新密碼。"
    english="No answer came, so your new password may already hold. Press the button again to find out. If you have to sign in, try the new password first."
  />
)
