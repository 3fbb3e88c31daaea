import {defineMessages} from 'react-intl'

/** Texts of the conversation screen and its tools. */
export const chatScreenMessages = defineMessages({
  inputPlaceholder: {id: 'chatScreen.inputPlaceholder', defaultMessage: '輸入你的訊息'},
  updateQuotePrice: {id: 'chatScreen.updateQuotePrice', defaultMessage: '更新報價'},
  updateQuoteTag: {id: 'chatScreen.updateQuoteTag', defaultMessage: '更新標籤'},
  confirm: {id: 'chatScreen.confirm', defaultMessage: '確定'},
  addTag: {id: 'chatScreen.addTag', defaultMessage: '加標籤'},
  deleteTagConfirmContent: {id: 'chatScreen.deleteTagConfirmContent', defaultMessage: '你是否確定刪除“{tag}”標籤？'},
  more: {id: 'chatScreen.more', defaultMessage: '更多'},
  showQuotePrice: {id: 'chatScreen.showQuotePrice', defaultMessage: '顯示報價'},
  noQuote: {id: 'chatScreen.noQuote', defaultMessage: '未有報價'},
  writeQuote: {id: 'chatScreen.writeQuote', defaultMessage: '填寫報價'},
  viewServiceRequirement: {id: 'chatScreen.viewServiceRequirement', defaultMessage: '查看服務需求'},
  requestCustomerPhone: {id: 'chatScreen.requestCustomerPhone', defaultMessage: '查詢客戶電話'},
  customerPhoneCopied: {id: 'chatScreen.customerPhoneCopied', defaultMessage: '已複製客戶電話號碼'},
})

/** Texts of the bubbles, the attachments and the notices. */
export const chatComponentMessages = defineMessages({
  phoneVideo: {id: 'componentV2.giftChat.phoneVideo', defaultMessage: '相片/影片'},
  camera: {id: 'componentV2.giftChat.camera', defaultMessage: '相機'},
  max5photos: {id: 'componentV2.giftChat.max5photos', defaultMessage: '最多選擇5張'},
  document: {id: 'componentV2.giftChat.document', defaultMessage: '文件'},
  noPermissionHeader: {id: 'componentV2.giftChat.noPermissionHeader', defaultMessage: '允許權限'},
  noPermissionMessage: {
    id: 'componentV2.giftChat.noPermissionMessage',
    defaultMessage: '要執行此操作，請前往應用程式設定開啟允許儲存空間。',
  },
  noPermissionCancelBtn: {id: 'componentV2.giftChat.noPermissionCancelBtn', defaultMessage: '取消'},
  noPermissionConfirmBtn: {id: 'componentV2.giftChat.noPermissionConfirmBtn', defaultMessage: '前往設定'},
  inputPlaceholder: {id: 'componentV2.giftChat.inputPlaceholder', defaultMessage: '輸入你的訊息'},
  reconnect: {id: 'componentV2.giftChat.reconnect', defaultMessage: '重新連接'},
  customerRequirement: {id: 'componentV2.giftChat.customerRequirement', defaultMessage: '客戶需求'},
  deleteMessage: {id: 'componentV2.giftChat.deleteMessage', defaultMessage: '刪除訊息'},
  theMessageDeleted: {id: 'componentV2.giftChat.theMessageDeleted', defaultMessage: '你已刪除此訊息'},
  theMessageHasBeenDeleted: {id: 'componentV2.giftChat.theMessageHasBeenDeleted', defaultMessage: '此訊息已刪除'},
  deleted: {id: 'componentV2.giftChat.messageDeletedSnackbar.deleted', defaultMessage: '訊息已刪除'},
  deleteHeader: {id: 'componentV2.giftChat.deleteMessageConfirm.header', defaultMessage: '確認刪除此訊息?'},
  deleteConfirm: {id: 'componentV2.giftChat.deleteMessageConfirm.confirm', defaultMessage: '確認'},
  deleteCancel: {id: 'componentV2.giftChat.deleteMessageConfirm.cancel', defaultMessage: '取消'},
})
