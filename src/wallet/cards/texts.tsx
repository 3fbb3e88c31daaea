import {FormattedMessage} from 'react-intl'

/** They stand in no table: every language shows them so. */
export const cardTexts = {
  manageCard: <FormattedMessage id="cardManagementScreen.manageCard" defaultMessage="管理信用卡" />,
  addCard: <FormattedMessage id="cardManagementScreen.addCard" defaultMessage="新增信用卡" />,
  noCards: <FormattedMessage id="cardManagementScreen.noCards" defaultMessage="你還未有信用卡" />,
  default: <FormattedMessage id="cardManagementScreen.default" defaultMessage="預設" />,
  setDefaultCard: <FormattedMessage id="cardManagementScreen.setDefaultCard" defaultMessage="設為預設信用卡" />,
  removeDefaultCard: <FormattedMessage id="cardManagementScreen.removeDefaultCard" defaultMessage="取消預設信用卡" />,
  removeCard: <FormattedMessage id="cardManagementScreen.removeCard" defaultMessage="移除信用卡" />,
  cancel: <FormattedMessage id="cardManagementScreen.cancel" defaultMessage="取消" />,
  confirm: <FormattedMessage id="cardManagementScreen.confirm" defaultMessage="確定" />,
  complete: <FormattedMessage id="cardManagementScreen.complete" defaultMessage="完成" />,
  added: <FormattedMessage id="cardManagementScreen.addCardSuccessMsg" defaultMessage="已成功新增信用卡" />,
  removed: <FormattedMessage id="cardManagementScreen.removeSuccessMsg" defaultMessage="已成功移除信用卡" />,
  defaultSet: <FormattedMessage id="cardManagementScreen.setDefaultSuccessMsg" defaultMessage="已成功設為預設信用卡" />,
  getTokenFail: <FormattedMessage id="cardManagementScreen.getTokenFail" defaultMessage="驗證信用卡失敗" />,
}
