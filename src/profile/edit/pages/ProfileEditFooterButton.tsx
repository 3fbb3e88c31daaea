import {FormattedMessage} from 'react-intl'
import {FooterButtonWrapper} from '@/Component/bars/FooterButtonWrapper'
import {RippleButton} from '@/Component/buttons/RippleButton'
import type {RippleButtonProps} from '@/Component/buttons/RippleButton'

/** Hidden while the keyboard is up, to leave more room for the page. */
export const ProfileEditFooterButton = (props: Pick<RippleButtonProps, 'onPress' | 'disabled'>) => (
  <FooterButtonWrapper collapseWithKeyboardOpened>
    <RippleButton
      {...props}
      label={<FormattedMessage id="editProfile.profileEditFooterButton.btnLabel" defaultMessage="儲存" />}
    />
  </FooterButtonWrapper>
)
