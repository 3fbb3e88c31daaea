import {OwnText} from '@/Component/texts/OwnText'

export const cardTexts = {
  manageCard: <OwnText id="cardManagementScreen.manageCard" defaultMessage="管理信用卡" english="Manage cards" />,
  addCard: <OwnText id="cardManagementScreen.addCard" defaultMessage="新增信用卡" english="Add card" />,
  noCards: (
    <OwnText id="cardManagementScreen.noCards" defaultMessage="你還未有信用卡" english="You have no cards yet" />
  ),
  default: <OwnText id="cardManagementScreen.default" defaultMessage="預設" english="Default" />,
  setDefaultCard: (
    <OwnText id="cardManagementScreen.setDefaultCard" defaultMessage="設為預設信用卡" english="Set as default card" />
  ),
  removeDefaultCard: (
    <OwnText
      id="cardManagementScreen.removeDefaultCard"
      defaultMessage="取消預設信用卡"
      english="Remove as default card"
    />
  ),
  removeCard: <OwnText id="cardManagementScreen.removeCard" defaultMessage="移除信用卡" english="Remove card" />,
  cancel: <OwnText id="cardManagementScreen.cancel" defaultMessage="取消" english="Cancel" />,
  confirm: <OwnText id="cardManagementScreen.confirm" defaultMessage="確定" english="Confirm" />,
  complete: <OwnText id="cardManagementScreen.complete" defaultMessage="完成" english="Done" />,
  added: <OwnText id="cardManagementScreen.addCardSuccessMsg" defaultMessage="已成功新增信用卡" english="Card added" />,
  removed: (
    <OwnText id="cardManagementScreen.removeSuccessMsg" defaultMessage="已成功移除信用卡" english="Card removed" />
  ),
  defaultSet: (
    <OwnText
      id="cardManagementScreen.setDefaultSuccessMsg"
      defaultMessage="已成功設為預設信用卡"
      english="Default card set"
    />
  ),
  getTokenFail: (
    <OwnText
      id="cardManagementScreen.getTokenFail"
      defaultMessage="驗證信用卡失敗"
      english="This card could not be verified"
    />
  ),
}
