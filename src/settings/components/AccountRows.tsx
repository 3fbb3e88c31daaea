import {FormattedMessage} from 'react-intl'
import {ErrorSVGIcon} from '@/Component/icons'
import {useAppSelector} from '@/core'
import {SettingsRow} from './SettingsRow'

/** How far the pro's identity has been checked. */
function VerifyStatus() {
  switch (useAppSelector(({auth}) => auth.user.realNameVerifyStatus)) {
    case 'EXPIRING':
      return <FormattedMessage id="settings.userIdentity.expiring" defaultMessage="將過期" />
    case 'READY_REVIEW':
      return <FormattedMessage id="settings.userIdentity.pendingReview" defaultMessage="驗證中" />
    case 'APPROVED':
      return <FormattedMessage id="settings.userIdentity.verified" defaultMessage="已驗證" />
    default:
      return <FormattedMessage id="settings.userIdentity.notVerified" defaultMessage="未驗證" />
  }
}

/** The rows that need an account. */
export function AccountRows() {
  const hasProfile = useAppSelector(({auth}) => auth.user.hasUserSetupProfile === true)
  return (
    <>
      <SettingsRow id="settings.wallet" defaultMessage="管理Vako 銀包" opens="WalletManagement" />
      <SettingsRow id="settings.payout" defaultMessage="管理兌換及轉賬記錄" opens="PayoutManagement" />
      <SettingsRow id="settings.payoutCardDetail" defaultMessage="管理轉賬資料" opens="PayoutCardDetail" />
      <SettingsRow
        id="settings.manageProfile"
        defaultMessage="編輯專家檔案"
        rightIcon={hasProfile ? undefined : <ErrorSVGIcon />}
        opens="ProfileList"
      />
      <SettingsRow
        id="settings.userIdentity"
        defaultMessage="專家用戶驗證"
        rightText={<VerifyStatus />}
        opens="ProfileVerifyID"
      />
      <SettingsRow id="common.settings.notifications" defaultMessage="通知" opens="NotificationSettings" />
    </>
  )
}
