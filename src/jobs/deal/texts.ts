import {defineMessages} from 'react-intl'

export const rowTitles = defineMessages({
  consumerName: {id: 'transactionDetailScreen.consumerName', defaultMessage: '顧客姓名'},
  contactNumber: {id: 'transactionDetailScreen.contactNumber', defaultMessage: '顧客電話'},
  profileName: {id: 'transactionDetailScreen.profileName', defaultMessage: '專家檔案'},
  serviceName: {id: 'transactionDetailScreen.serviceName', defaultMessage: '服務'},
  consumerPayAmount: {id: 'transactionDetailScreen.consumerPayAmount', defaultMessage: '服務售出總金額'},
  merchantReceiveAmount: {id: 'transactionDetailScreen.merchantReceiveAmount', defaultMessage: '專家實收'},
  serviceStatus: {id: 'transactionDetailScreen.serviceStatus', defaultMessage: '服務狀態'},
  redeemTime: {id: 'transactionDetailScreen.redeemTime', defaultMessage: '已兌換服務次數'},
  redeemDate: {id: 'transactionDetailScreen.redeemDate', defaultMessage: '兌換日期'},
  redeemedCodeTitle: {id: 'transactionDetailScreen.redeemedCodeTitle', defaultMessage: '服務序列 / 兌換碼'},
  singlePayoutAmount: {id: 'transactionDetailScreen.singlePayoutAmount', defaultMessage: '單次服務實收'},
  buyDate: {id: 'transactionDetailScreen.buyDate', defaultMessage: '購買日期'},
  expiredDay: {id: 'transactionDetailScreen.expiredDay', defaultMessage: '服務到期日'},
  redemptionMethod: {id: 'transactionDetailScreen.redemptionMethod', defaultMessage: '兌換方式'},
  remark: {id: 'transactionDetailScreen.remark', defaultMessage: '備註'},
  bookingNumber: {id: 'transactionDetailScreen.bookingNumber', defaultMessage: '訂單編號'},
})

/** Shown instead of an amount that has not been calculated yet. */
export const toBeCalculated = {id: 'transactionDetailScreen.tbc', defaultMessage: '待計算'}
