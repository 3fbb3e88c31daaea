import {defineMessages} from 'react-intl'

export const dialogMessages = defineMessages({
  bookingOverlapDialogHeader: {id: 'commonViewV2.dialog.bookingOverlapDialog.header', defaultMessage: '服務時間重疊'},
  bookingOverlapDialogMessage: {
    id: 'commonViewV2.dialog.bookingOverlapDialog.message',
    defaultMessage: '你所選的預約時間與下列現有訂單的服務時間有所重疊，敬請留意。',
  },
  reSelect: {id: 'commonViewV2.dialog.reSelect', defaultMessage: '重新選擇'},
  understand: {id: 'commonViewV2.dialog.understand', defaultMessage: '明白'},
  confirm: {id: 'commonViewV2.dialog.confirm', defaultMessage: '確定'},
  cancel: {id: 'commonViewV2.dialog.cancel', defaultMessage: '取消'},
  error: {id: 'commonViewV2.dialog.error', defaultMessage: '錯誤'},
  close: {id: 'commonViewV2.dialog.close', defaultMessage: '關閉'},
  userLocationTitle: {id: 'store.dialog.userLocationTitle', defaultMessage: '允許定位功能'},
  userLocationContent: {
    id: 'store.dialog.userLocationContent',
    defaultMessage: '要執行此操作，請前往應用程式設定開啟允許定位功能。',
  },
  toSettings: {id: 'store.dialog.toSettings', defaultMessage: '前往設定'},
})
